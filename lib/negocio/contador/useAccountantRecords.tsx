import { useMemo } from 'react';

import { useToday } from '@/lib/format/useNow';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';

import { noRecords } from '../dinheiro/records';
import { useMoneyRecords } from '../dinheiro/useSums';

import type { AccountantInput } from './report';

/** All that a month's report is made of; `ready` once every list was read from the device. */
export function useAccountantRecords(): { records: Omit<AccountantInput, 'month'>; ready: boolean } {
  const today = useToday();
  const money = useMoneyRecords();
  const { settings, ready } = usePessoal();
  const meiLimit = settings.meiEnabled ? settings.meiLimit : null;
  const records = useMemo(() => ({ ...(money ?? noRecords(today)), meiLimit }), [money, today, meiLimit]);
  return { records, ready: ready && money !== null };
}
