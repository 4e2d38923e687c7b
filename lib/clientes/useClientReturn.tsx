import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { returnInfo, type ReturnInfo } from './returnInfo';

/** When one client is expected back, without working it out for the whole client book. */
export function useClientReturn(client: Client): ReturnInfo {
  const { appointments } = useData();
  const { services } = useProfile().profile;
  return returnInfo([client], appointments, useToday(), services)[0]!;
}
