import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useData } from '@/lib/data/records/DataProvider';
import { sales } from '@/lib/loja/stores';
import { rules } from '@/lib/pessoal/automacoes/stores';
import { bills, txs } from '@/lib/pessoal/stores';

import { batches } from '../stores';

import { resolveOperations, type ResolveOperations } from './resolve';

export function useResolve(): ResolveOperations {
  const { updateAppointments, appointments } = useData();
  const stores = {
    txs: txs.use(),
    sales: sales.use(),
    packages: packages.use(),
    gifts: giftCards.use(),
    club: club.use(),
    bills: bills.use(),
    rules: rules.use(),
    batches: batches.use(),
  };
  return resolveOperations(stores, updateAppointments, appointments);
}
