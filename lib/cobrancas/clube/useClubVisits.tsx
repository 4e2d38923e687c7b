import { useMemo } from 'react';

import type { FollowUp } from '@/lib/agenda/atendimento/VisitFollowUps';

import { club } from './stores';
import { clubChanges } from './visits';

/** What the client's month includes is paid as soon as the visit is done, and never charged. */
export function useClubVisits(): FollowUp {
  const { ready, items } = club.use();
  return useMemo(
    () => ({
      changes(visits) {
        if (!ready) return null;
        return items.length > 0 ? clubChanges(items, visits) : [];
      },
    }),
    [ready, items],
  );
}
