import { useMemo } from 'react';

import { useData } from '@/lib/data/records/DataProvider';
import { sales } from '@/lib/loja/stores';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { txs } from '@/lib/pessoal/stores';

import { expenses } from '../stores';

import type { AccountantInput } from './report';

/** All that a month's report is made of; `ready` once every list was read from the device. */
export function useAccountantRecords(): { records: Omit<AccountantInput, 'month'>; ready: boolean } {
  const { appointments: appts, clients, ready } = useData();
  const { settings, ready: household } = usePessoal();
  const [sold, entries, spent] = [sales.use(), txs.use(), expenses.use()];
  const { meiLimit } = settings;
  const records = useMemo(
    () => ({
      appts,
      clients,
      sales: sold.items,
      txs: entries.items,
      expenses: spent.items,
      meiLimit,
    }),
    [appts, clients, sold.items, entries.items, spent.items, meiLimit],
  );
  return { records, ready: ready && household && sold.ready && entries.ready && spent.ready };
}
