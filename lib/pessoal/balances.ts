import { addDays, iso, type Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';

import type { FinAccount, FinTransaction } from './records';

type Move = Pick<FinTransaction, 'paid' | 'type' | 'amount' | 'accountId' | 'toAccountId'>;

export const accountBalance = (accountId: string, opening: number, entries: readonly Move[]): number =>
  roundCents(entries.reduce((balance, entry) => balance + changeOf(accountId, entry), opening));

/** Without the archived accounts. */
export const totalBalance = (accounts: readonly FinAccount[], entries: readonly FinTransaction[]): number =>
  sum(
    accounts
      .filter(({ archived }) => !archived)
      .map(({ id, opening }) => accountBalance(id, opening, entries)),
  );

/** What an entry adds to an account. A purchase on a card has no account: only its invoice is paid from one. */
function changeOf(id: string, { paid, type, amount, accountId, toAccountId }: Move): number {
  if (!paid) return 0;
  const comes = type === 'receita' ? accountId === id : type === 'transferencia' && toAccountId === id;
  const goes = type !== 'receita' && accountId === id;
  return (comes ? amount : 0) - (goes ? amount : 0);
}

/**
 * The last day at whose end an account held what somebody says at a moment that it holds. Of a morning nearly all of the
 * day's movements are still to come.
 */
export const heldSince = (moment: Date): Day => addDays(iso(moment), moment.getHours() < 12 ? -1 : 0);
