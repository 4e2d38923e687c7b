/*
 * Gathers the records, the settings and the opening balance from their hooks and hands them to the
 * projection, which is computed again only when one of them changes. The opening balance comes
 * from the accounts or, without any in use, from a text that is kept under its own key.
 */
import { useMemo } from 'react';

import { useLists } from '@/lib/data/stores';
import { useKept } from '@/lib/data/useKept';
import { parseMoney } from '@/lib/format/money';
import { useToday } from '@/lib/format/useNow';
import { totalBalance } from '@/lib/pessoal/balances';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';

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
  const lists = useLists('accounts', 'bills', 'cards', 'txs');
  const money = useMoneyRecords();
  const today = useToday();
  const [text, type] = useKept(
    (get) => get('cashflow_start') ?? '',
    (text) => ({ cashflow_start: text }),
  );

  // Archived accounts alone do not count, so the amount is then typed by hand.
  const hasAccounts = lists.accounts.some(({ archived }) => !archived);
  // A text that cannot be read as money counts as 0.
  const start = hasAccounts ? totalBalance(lists.accounts, lists.txs) : (parseMoney(text) ?? 0);
  const flow = useMemo(
    () =>
      projectFlow({
        ...lists,
        ...(money ?? noRecords(today)),
        start,
        settings,
      }),
    [money, today, start, lists, settings],
  );
  return { flow, start, typed: hasAccounts ? null : { text, type } };
}
