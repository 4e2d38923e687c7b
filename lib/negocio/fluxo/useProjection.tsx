import { useMemo } from 'react';

import { club } from '@/lib/cobrancas/clube/stores';
import { useData } from '@/lib/data/records/DataProvider';
import { useKept } from '@/lib/data/useKept';
import { parseMoney } from '@/lib/format/money';
import { useToday } from '@/lib/format/useNow';
import { sales } from '@/lib/loja/stores';
import { totalBalance } from '@/lib/pessoal/balances';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { accounts, bills, cards, txs } from '@/lib/pessoal/stores';

import { projectFlow, type CashFlowProjection } from './projectFlow';

interface Projection {
  flow: CashFlowProjection;
  /** What there is today, in reais. */
  start: number;
  /** Where it is typed by someone without accounts; null for the others. */
  typed: { text: string; type: (text: string) => void } | null;
}

/** The next 90 days of everything that this person has written down. */
export function useProjection(): Projection {
  const { appointments: appts, clientById } = useData();
  const { settings } = usePessoal();
  const [entries, due, ofCards] = [txs.use().items, bills.use().items, cards.use().items];
  const [sold, members, places] = [sales.use().items, club.use().items, accounts.use().items];
  const today = useToday();
  const [text, type] = useKept(
    (get) => get('cashflow_start') ?? '',
    (text) => ({ cashflow_start: text }),
  );

  const hasAccounts = places.some(({ archived }) => !archived);
  const start = hasAccounts ? totalBalance(places, entries) : (parseMoney(text) ?? 0);
  const flow = useMemo(
    () =>
      projectFlow({
        today,
        start,
        appts,
        sales: sold,
        club: members,
        txs: entries,
        bills: due,
        cards: ofCards,
        // Who never set anything has no id yet, and perhaps no tax to pay.
        settings: settings.id ? settings : null,
        clientName: (id) => clientById(id)?.name,
      }),
    [today, start, appts, sold, members, entries, due, ofCards, settings, clientById],
  );
  return { flow, start, typed: hasAccounts ? null : { text, type } };
}
