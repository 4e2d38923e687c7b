import { useCallback } from 'react';

import type { Month } from '@/lib/format/months';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';

import { meiRevenue, type MeiRevenue } from './mei/revenue';
import { unifiedMonth, type UnifiedMonth } from './unifiedMonth';

// Both are null until all records were read from the device.

/** The whole money of a month. */
export const useUnifiedMonth = (month: Month): UnifiedMonth | null =>
  useSums(useCallback((records: MoneyRecords) => unifiedMonth(records, month), [month]));

/** What counts towards the limit of a MEI in a year. */
export const useMeiRevenue = (year: number): MeiRevenue | null =>
  useSums(useCallback((records: MoneyRecords) => meiRevenue(records, `${year}`), [year]));
