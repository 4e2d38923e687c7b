import { useOperations } from '@/lib/data/records/DataProvider';
import { sales } from '@/lib/loja/stores';
import { rules } from '@/lib/pessoal/automacoes/stores';
import { bills, txs } from '@/lib/pessoal/stores';

import { resolveOperations, type ResolveOperations } from './resolve';

export function useResolve(): ResolveOperations {
  const { updateAppointments } = useOperations();
  const stores = { txs: txs.use(), sales: sales.use(), bills: bills.use(), rules: rules.use() };
  return resolveOperations(stores, updateAppointments);
}
