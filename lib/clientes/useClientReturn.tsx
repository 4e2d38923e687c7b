import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { returnInfo, type ReturnInfo } from './returnInfo';

/** When one client is expected back, without working it out for the whole client book. */
export const useClientReturn = (client: Client): ReturnInfo => useReturnOf()(client);

/** The same for a list that shows only some of many clients. */
export function useReturnOf(): (client: Client) => ReturnInfo {
  const { appointments } = useData();
  const { services } = useProfile().profile;
  const today = useToday();
  return (client) => returnInfo([client], appointments, today, services)[0]!;
}
