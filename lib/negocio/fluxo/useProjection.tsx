import { useMemo } from 'react';

import { useKept } from '@/lib/data/useKept';
import { parseMoney } from '@/lib/format/money';
import { useToday } from '@/lib/format/useNow';
import { totalBalance } from '@/lib/pessoal/balances';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { accounts, bills, cards, txs } from '@/lib/pessoal/stores';

import { noRecords } from '../dinheiro/records';
import { useMoneyRecords } from '../dinheiro/useSums';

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
  const { settings } = usePessoal();
  const [entries, due, ofCards] = [txs.use().items, bills.use().items, cards.use().items];
  const places = accounts.use().items;
  const money = useMoneyRecords();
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
        ...(money ?? noRecords(today)),
        start,
        bills: due,
        cards: ofCards,
        // Who never set anything has no id yet, and perhaps no tax to pay.
        settings: settings.id ? settings : null,
      }),
    [money, today, start, due, ofCards, settings],
  );
  return { flow, start, typed: hasAccounts ? null : { text, type } };
}
