import { useMemo } from 'react';

import { useLists } from '@/lib/data/stores';
import { monthOf, type Month } from '@/lib/format/months';
import { useToday } from '@/lib/format/useNow';
import { noRecords } from '@/lib/negocio/dinheiro/records';
import { useMoneyRecords } from '@/lib/negocio/dinheiro/useSums';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';

import { planOfMonth, type PlanOfMonth, type PlanRecords } from './planOfMonth';

export interface Plan extends PlanOfMonth {
  /** False until all was read from the device: a plan without the visits would speak of a loss. */
  ready: boolean;
  /** Whether there is anything to make a plan of. */
  hasData: boolean;
}

/** The plan of the current month, or of another one, with so many percent of the leftover to save. */
export function usePlan(pct: number, month?: Month): Plan {
  const { records, ready } = usePlanRecords();
  const plan = useMemo(() => {
    const { today, txs, appointments, sales } = records;
    const hasData = [txs, appointments, sales].some(({ length }) => length > 0);
    return { ...planOfMonth(month ?? monthOf(today), pct, records), hasData };
  }, [month, pct, records]);
  return { ...plan, ready };
}

/** The records stay the same until one of the lists changes. */
function usePlanRecords(): { records: PlanRecords; ready: boolean } {
  const today = useToday();
  const money = useMoneyRecords();
  const household = usePessoal();
  // Most people here work for themselves: until they say otherwise, the plan expects months without much income.
  const mei = household.settings.meiEnabled !== false;
  const lists = useLists('accounts', 'cards', 'bills', 'goals');
  const records = useMemo(
    () => ({ ...lists, ...(money ?? noRecords(today)), mei }),
    [lists, money, today, mei],
  );
  return { records, ready: money !== null && household.ready && lists.ready };
}
