import { useMemo } from 'react';

import { useTeam } from '../useTeam';

import { ownClasses, type OwnClasses } from './ownClasses';
import { classBookings, classGroups } from './stores';

/** The classes that take the professional's own time. */
export function useOwnClasses(): OwnClasses {
  const { items: groups } = classGroups.use();
  const { items: bookings } = classBookings.use();
  const team = useTeam();
  return useMemo(() => ownClasses({ groups, bookings }, team), [groups, bookings, team]);
}
