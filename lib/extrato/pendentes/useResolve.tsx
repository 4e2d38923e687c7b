import { useData } from '@/lib/data/records/DataProvider';
import { useStores } from '@/lib/data/stores';

import { resolveOperations, type ResolveOperations } from './resolve';

export function useResolve(): ResolveOperations {
  const { updateAppointments, appointments } = useData();
  const stores = useStores('txs', 'sales', 'packages', 'gifts', 'club', 'bills', 'rules', 'batches');
  return resolveOperations(stores, updateAppointments, appointments);
}
