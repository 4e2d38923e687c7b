import { useAgenda } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { useTeam } from '../useTeam';

import { freedSlots, type FreedSlot } from './matches';
import { useWaitlist } from './stores';

/** Times that were given back, each with whom it suits. */
export function useFreedSlots(): FreedSlot[] {
  const { appointments } = useAgenda();
  const { timeOff, rotation } = useProfile().profile;
  const { items } = useWaitlist();
  const team = useTeam();
  return freedSlots({ appointments, team, timeOff, rotation }, items, useToday());
}
