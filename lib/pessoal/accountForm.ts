/*
 * Turns an account into the texts of its form and reads the typed form back, with an error at the
 * field that is wrong.
 */
import type { FormRead } from '@/lib/form/read';
import { amountOrNone } from '@/lib/format/money';
import { moneyStr } from '@/lib/format/numbers';

import type { FinAccount } from './records';

/** An account as it is typed. */
export interface AccountForm extends Pick<FinAccount, 'name' | 'kind'> {
  opening: string;
}

export const formOf = (account?: FinAccount): AccountForm => ({
  name: account?.name ?? '',
  kind: account?.kind ?? 'corrente',
  opening: moneyStr(account?.opening),
});

export function readAccountForm(
  form: AccountForm,
  edited?: FinAccount,
): FormRead<AccountForm, Pick<FinAccount, 'name' | 'kind' | 'opening' | 'knownOn'>> {
  const name = form.name.trim();
  const opening = amountOrNone(form.opening);
  if (!name) return { errors: { name: 'Informe o nome da conta.' } };
  // Compares with null because 0 is a valid opening, and is what an empty field gives.
  if (opening === null) return { errors: { opening: 'Confira o valor. Exemplo: 1.500,00' } };
  // The date belongs to the amount: it is kept while the opening stays the same, and cleared once
  // another is typed or the account is new.
  const knownOn = opening === edited?.opening ? edited.knownOn : null;
  return { value: { name, kind: form.kind, opening, knownOn } };
}
