import { useMemo } from 'react';

import { useData } from '@/lib/data/records/DataProvider';
import { monthOf, type Month } from '@/lib/format/months';
import { useToday } from '@/lib/format/useNow';
import { sales as saleStore } from '@/lib/loja/stores';
import { expenses as expenseStore } from '@/lib/negocio/stores';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import * as stores from '@/lib/pessoal/stores';

import { planOfMonth, type MoneyRecords, type PlanOfMonth } from './planOfMonth';

export interface Plan extends PlanOfMonth {
  /** False until all was read from the device: a plan without the visits would speak of a loss. */
  ready: boolean;
  /** Whether there is anything to make a plan of. */
  hasData: boolean;
}

/** The plan of the current month, or of another one, with so many percent of the leftover to save. */
export function usePlan(pct: number, month?: Month): Plan {
  const today = useToday();
  const { records, ready } = useMoneyRecords();
  const plan = useMemo(() => {
    const { txs, appointments, sales } = records;
    const hasData = [txs, appointments, sales].some(({ length }) => length > 0);
    return { ...planOfMonth(month ?? monthOf(today), pct, records, today), hasData };
  }, [month, today, pct, records]);
  return { ...plan, ready };
}

/** The records stay the same until one of the lists changes. */
function useMoneyRecords(): { records: MoneyRecords; ready: boolean } {
  const { appointments, ready } = useData();
  const household = usePessoal();
  const mei = household.settings.meiEnabled;
  const lists = [
    saleStore.use(),
    expenseStore.use(),
    stores.txs.use(),
    stores.accounts.use(),
    stores.cards.use(),
    stores.bills.use(),
    stores.goals.use(),
  ] as const;
  const [
    { items: sales },
    { items: expenses },
    { items: txs },
    { items: accounts },
    { items: cards },
    { items: bills },
    { items: goals },
  ] = lists;
  const records = useMemo(
    () => ({ appointments, mei, sales, expenses, txs, accounts, cards, bills, goals }),
    [appointments, mei, sales, expenses, txs, accounts, cards, bills, goals],
  );
  return { records, ready: ready && household.ready && lists.every((list) => list.ready) };
}
