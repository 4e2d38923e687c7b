import { useCallback } from 'react';

import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { openMoney, type MoneyRecords, type MoneyRow } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';

import { invoiceable } from './invoiceable';

/** What an invoice can be for, without what a locked area knows of. */
export function useInvoiceable(): readonly MoneyRow[] {
  const { locked } = useAreaLock();
  const make = useCallback((records: MoneyRecords) => invoiceable(openMoney(records, locked)), [locked]);
  return useSums(make) ?? [];
}
