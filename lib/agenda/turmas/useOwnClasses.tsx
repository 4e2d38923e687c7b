import { useMemo } from 'react';

import type { OwnClasses } from './ownClasses';
import { classBookings, classGroups } from './stores';

/** The classes that take the professional's own time. */
export function useOwnClasses(): OwnClasses {
  const { items: groups } = classGroups.use();
  const { items: bookings } = classBookings.use();
  return useMemo(() => ({ groups, bookings }), [groups, bookings]);
}
