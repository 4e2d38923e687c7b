/*
 * Gathers profile, appointments, classes and team into one value for checking room. The classes
 * and the team are memoized in their own hooks, so the result keeps its identity until a source
 * changes.
 */
import { useMemo } from 'react';

import { useAgenda } from '@/lib/data/records/DataProvider';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { openingOf, type Shop } from './team';
import { useOwnClasses } from './turmas/useOwnClasses';
import { useTeam } from './useTeam';

/** All that tells whether there is room for a visit. */
export function useShop(): Shop {
  const { appointments: appts } = useAgenda();
  const { profile } = useProfile();
  const classes = useOwnClasses();
  const team = useTeam();
  return useMemo(
    () => ({ ...openingOf(profile), rotation: profile.rotation, appts, classes, team }),
    [profile, appts, classes, team],
  );
}
