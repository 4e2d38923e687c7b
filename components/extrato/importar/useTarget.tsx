import { useState } from 'react';

import { pdfAccountName, suggestAccount } from '@/lib/extrato/pdf/account';
import type { ParsedStatement } from '@/lib/extrato/records';
import type { Scope } from '@/lib/pessoal/records';
import { cards } from '@/lib/pessoal/stores';
import { useAccountOptions, useCardOptions } from '@/lib/pessoal/useOptions';

/** Stands among the accounts for one that is still to be made. */
export const NEW_ACCOUNT = '__nova';

interface Choice {
  id: string | null;
  isInvoice: boolean;
  /** It was made for this file. */
  isNew: boolean;
  of?: ParsedStatement;
}

/** Where the lines go: an account, or for an invoice the card that it is of. */
export function useTarget(parsed: ParsedStatement | undefined, firstScope: Scope) {
  const accountOptions = useAccountOptions();
  const cardOptions = useCardOptions();
  const { items: allCards } = cards.use();
  const [chosen, setChosen] = useState<Choice>();
  const [scope, setScope] = useState(firstScope);
  const isInvoice = !!parsed?.invoice;
  const newAccount = parsed?.pdf ? [[NEW_ACCOUNT, `+ Nova conta: ${pdfAccountName(parsed)}`] as const] : [];
  // Another file that names its bank may be of another account.
  const isMeant = chosen?.isInvoice === isInvoice && (!parsed?.pdf || chosen.of === parsed);
  const own = isMeant ? chosen.id : null;

  const guess = (): string | null => {
    // Of several cards, only the person knows which one; of accounts, the oldest is a good guess.
    const only = cardOptions.length === 1 ? cardOptions[0]?.[0] : null;
    if (!parsed?.pdf) return (isInvoice ? only : accountOptions[0]?.[0]) ?? null;
    if (isInvoice) return suggestAccount(allCards, parsed.bank)?.id ?? only ?? null;
    const inUse = accountOptions.map(([id, name]) => ({ id, name, archived: false }));
    return suggestAccount(inUse, parsed.bank)?.id ?? null;
  };

  return {
    isInvoice,
    scope,
    setScope,
    options: isInvoice ? cardOptions : [...accountOptions, ...newAccount],
    id: own === NEW_ACCOUNT ? null : (own ?? guess()),
    choose: (id: string | null) => setChosen({ id, isInvoice, isNew: false, of: parsed }),
    chooseNew: (id: string) => setChosen({ id, isInvoice, isNew: true, of: parsed }),
    isNew: isMeant && chosen.isNew,
    hasAccounts: accountOptions.length > 0,
  };
}

export type Target = ReturnType<typeof useTarget>;
