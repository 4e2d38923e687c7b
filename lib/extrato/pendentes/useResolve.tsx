import { useData } from '@/lib/data/records/DataProvider';
import { useStores } from '@/lib/data/stores';

import { resolveOperations, type ResolveOperations } from './resolve';

export function useResolve(): ResolveOperations {
  const { updateAppointments, appointments } = useData();
  const stores = useStores();
  return resolveOperations(stores, updateAppointments, appointments);
}
