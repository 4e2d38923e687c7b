/*
 * Builds the income statement of a month from the money records and the trips. The callback stays
 * the same function until the month or the trips change.
 */
import { useCallback } from 'react';

import type { Month } from '@/lib/format/months';

import { useTrips } from '../deslocamentos/stores';
import type { MoneyRecords } from '../dinheiro/records';
import { useSums } from '../dinheiro/useSums';

import { dre, type IncomeStatement } from './dre';

/** Null until all records were read from the device. */
export function useStatement(month: Month): IncomeStatement | null {
  const trips = useTrips().items;
  return useSums(useCallback((records: MoneyRecords) => dre({ ...records, month, trips }), [month, trips]));
}
