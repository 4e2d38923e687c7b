import { useCallback } from 'react';

import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';

import { debtsOf } from './debtsOf';
import { openMoney, type Amounts, type MoneyRecords } from './records';
import { useSums } from './useSums';

/** What is owed to the business, without what a locked area knows of. Null until all records were read. */
export function useDebts(): Amounts | null {
  const { locked } = useAreaLock();
  return useSums(useCallback((records: MoneyRecords) => debtsOf(openMoney(records, locked)), [locked]));
}
