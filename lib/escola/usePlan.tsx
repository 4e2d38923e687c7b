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
  /** Whether there is anything to make a plan of. */
  hasData: boolean;
}

/** The plan of the current month, or of another one, with so many percent of the leftover to save. */
export function usePlan(pct: number, month?: Month): Plan {
  const today = useToday();
  const records = useMoneyRecords();
  return useMemo(() => {
    const { txs, appointments, sales } = records;
    const hasData = [txs, appointments, sales].some(({ length }) => length > 0);
    return { ...planOfMonth(month ?? monthOf(today), pct, records, today), hasData };
  }, [month, today, pct, records]);
}

/** Stays the same until one of the lists changes. */
function useMoneyRecords(): MoneyRecords {
  const { appointments } = useData();
  const { meiEnabled: mei } = usePessoal().settings;
  const sales = saleStore.use().items;
  const expenses = expenseStore.use().items;
  const txs = stores.txs.use().items;
  const accounts = stores.accounts.use().items;
  const cards = stores.cards.use().items;
  const bills = stores.bills.use().items;
  const goals = stores.goals.use().items;
  return useMemo(
    () => ({ appointments, mei, sales, expenses, txs, accounts, cards, bills, goals }),
    [appointments, mei, sales, expenses, txs, accounts, cards, bills, goals],
  );
}
