import { kept } from '@/lib/data/kept';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { returnInfo, type ReturnInfo } from './returnInfo';

/** When each client is expected back, in the order of the client book. Worked out once for all screens. */
export function useReturnInfo(): ReturnInfo[] {
  const { clients, appointments } = useData();
  const { profile } = useProfile();
  return shared(clients, appointments, useToday(), profile.services);
}

const shared = kept(returnInfo);
