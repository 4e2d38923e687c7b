import { useState } from 'react';

import { accountOf, accountSaid, isOfAnother, originOf } from '@/lib/extrato/accountOf';
import { batchesAt } from '@/lib/extrato/conciliacao/match/batchesAt';
import { pdfAccountName, suggestAccount } from '@/lib/extrato/pdf/account';
import type { ParsedStatement } from '@/lib/extrato/records';
import { batches } from '@/lib/extrato/stores';
import type { Scope } from '@/lib/pessoal/records';
import { accounts, cards } from '@/lib/pessoal/stores';
import { useAccountOptions, useCardOptions } from '@/lib/pessoal/useOptions';

/** Stands among the accounts for one that is still to be made. */
export const NEW_ACCOUNT = '__nova';

interface Choice {
  id: string | null;
  isInvoice: boolean;
  of?: ParsedStatement;
}

/** Where the lines go: an account, or for an invoice the card that it is of. */
export function useTarget(parsed: ParsedStatement | undefined, firstScope: Scope) {
  const accountOptions = useAccountOptions();
  const cardOptions = useCardOptions();
  const { items: allCards } = cards.use();
  const { items: allAccounts } = accounts.use();
  const { items: imported } = batches.use();
  /** The latest first. */
  const [choices, setChoices] = useState<readonly Choice[]>([]);
  const [scope, setScope] = useState(firstScope);
  const isInvoice = !!parsed?.invoice;
  const last = choices[0]?.isInvoice === isInvoice ? choices[0] : undefined;
  // Another file may be of another account.
  const isMeant = !!last && (last.of === parsed || (!last.of && !parsed?.pdf));
  const own = isMeant ? last.id : null;

  const choose = (id: string | null) => setChoices([{ id, isInvoice, of: parsed }, ...choices]);
  /** Of several that would do, the one last chosen is a good guess, else the oldest. */
  const lastFirst = <Source extends { id: string }>(sources: readonly Source[]): Source[] => [
    ...choices.flatMap(({ id }) => sources.find((source) => source.id === id) ?? []),
    ...sources,
  ];
  const guess = (): string | null => {
    const bank = parsed?.bank ?? null;
    if (isInvoice) {
      // Of several cards, only the person knows which one.
      const only = cardOptions.length === 1 ? cardOptions[0]![0] : null;
      return (parsed.pdf && suggestAccount(lastFirst(allCards), bank)?.id) ?? only;
    }
    const source = parsed && !parsed.pdf ? originOf(parsed) : bank;
    const known = accountOf(source, allAccounts, imported);
    if (known || parsed?.pdf) return known;
    const [atBank, another] = allAccounts.filter(({ kind, archived }) => kind === 'corrente' && !archived);
    // The first file of a layout that names no bank: in the wrong account, each month would count twice.
    if (parsed && !bank && atBank) return another ? null : atBank.id;
    const inUse = lastFirst(accountOptions.map(([id, name]) => ({ id, name, archived: false })));
    const first = suggestAccount(inUse, bank) ?? inUse[0];
    return first && !isOfAnother(bank, first, imported) ? first.id : null;
  };
  const guessed = guess();
  const newAccount =
    parsed && (parsed.pdf || !guessed)
      ? [[NEW_ACCOUNT, `+ Nova conta: ${pdfAccountName(parsed)}`] as const]
      : [];

  const id = own === NEW_ACCOUNT ? null : (own ?? guessed);
  const [latest] = isInvoice
    ? []
    : batchesAt({ accountId: id }, imported, []).sort((a, b) => b.createdAt - a.createdAt);
  return {
    isInvoice,
    scope,
    setScope,
    /** That of the account's last statement. */
    lastScope: id && latest ? latest.scope : null,
    options: isInvoice ? cardOptions : [...accountOptions, ...newAccount],
    id,
    choose,
    /** Whose balance the person has said already: it may be what a new account would be made for. */
    said: accountSaid(parsed?.bank ?? null, allAccounts, imported),
    hasAccounts: accountOptions.length > 0,
    /** What was chosen was for this file. */
    onDone: () => setChoices((before) => before.map((one) => ({ ...one, of: one.of ?? parsed }))),
  };
}

export type Target = ReturnType<typeof useTarget>;
