import { useCallback } from 'react';

import { useData } from '@/lib/data/records/DataProvider';
import type { Month } from '@/lib/format/months';
import { sales } from '@/lib/loja/stores';
import { expenses } from '@/lib/negocio/stores';

import { meiRevenue, type MeiRevenue } from './mei/revenue';
import { txs } from './stores';
import { unifiedMonth, type UnifiedMonth } from './unifiedMonth';

// Each gives a function that stays the same until a record changes, so that screens can keep what they made of it.

/** The whole money of any month. */
export function useUnifiedMonth(): (month: Month) => UnifiedMonth {
  const { appointments } = useData();
  const [sold, entries, spent] = [sales.use().items, txs.use().items, expenses.use().items];
  return useCallback(
    (month) => unifiedMonth(month, appointments, sold, entries, spent),
    [appointments, sold, entries, spent],
  );
}

/** What counts towards the limit of a MEI in any year. */
export function useMeiRevenue(): (year: number) => MeiRevenue {
  const { appointments } = useData();
  const [sold, entries] = [sales.use().items, txs.use().items];
  return useCallback((year) => meiRevenue(year, appointments, sold, entries), [appointments, sold, entries]);
}
