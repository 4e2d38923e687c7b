import { useState } from 'react';

import type { ParsedStatement } from '@/lib/extrato/records';
import type { Scope } from '@/lib/pessoal/records';
import { useAccountOptions, useCardOptions } from '@/lib/pessoal/useOptions';

/** Where the lines go: an account, or for an invoice the card that it is of. */
export function useTarget(parsed: ParsedStatement | undefined, firstScope: Scope) {
  const [accounts, cards] = [useAccountOptions(), useCardOptions()];
  const [account, setAccount] = useState<string | null>(null);
  const [card, setCard] = useState<string | null>(null);
  const [scope, setScope] = useState(firstScope);
  const isInvoice = !!parsed?.invoice;
  // Of several cards, only the person knows which one; of accounts, the oldest is a good guess.
  const onlyCard = cards.length === 1 ? cards[0]?.[0] : null;
  return {
    ...{ isInvoice, scope, setScope },
    options: isInvoice ? cards : accounts,
    id: (isInvoice ? (card ?? onlyCard) : (account ?? accounts[0]?.[0])) ?? null,
    choose: isInvoice ? setCard : setAccount,
    hasAccounts: accounts.length > 0,
  };
}

export type Target = ReturnType<typeof useTarget>;
