import { useMemo } from 'react';

import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useData } from '@/lib/data/records/DataProvider';
import type { Month } from '@/lib/format/months';
import { sales } from '@/lib/loja/stores';
import { txs } from '@/lib/pessoal/stores';

import { useTrips } from '../deslocamentos/stores';
import { expenses } from '../stores';

import { dre, type IncomeStatement } from './dre';

export function useStatement(month: Month): IncomeStatement {
  const { appointments: appts } = useData();
  const [sold, entries, spent] = [sales.use().items, txs.use().items, expenses.use().items];
  const [sessions, gifts, members] = [packages.use().items, giftCards.use().items, club.use().items];
  const trips = useTrips().items;
  return useMemo(
    () =>
      dre({
        month,
        appts,
        sales: sold,
        txs: entries,
        expenses: spent,
        packages: sessions,
        gifts,
        club: members,
        trips,
      }),
    [month, appts, sold, entries, spent, sessions, gifts, members, trips],
  );
}
