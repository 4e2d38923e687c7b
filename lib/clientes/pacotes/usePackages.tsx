import { useMemo } from 'react';

import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { paidBySession, soldMoney } from '@/lib/negocio/dinheiro/soldMoney';

import type { Package } from './records';
import { endingPackages, remainingSessions, usedSessions } from './sessions';
import { packages } from './stores';

/** The packages that were sold, and what is left of them. */
export function usePackages() {
  const { items, ready } = packages.use();
  const { appointments, clientById } = useData();
  // Each row asks for its own: of years of visits few are sessions.
  const sessions = useMemo(() => appointments.filter(({ packageId }) => packageId), [appointments]);
  const today = useToday();
  // What a client who was deleted has bought still counts as income, but there is nobody to tell.
  const ending = useMemo(
    () => endingPackages(items, sessions, today).filter(({ clientId }) => clientById(clientId)),
    [items, sessions, today, clientById],
  );
  return {
    ready,
    packages: items,
    /** Whose client should hear of a next one. */
    ending,
    used: (sold: Package) => usedSessions(sold, sessions),
    /** What is left to pay, in reais. */
    due: (sold: Package) => soldMoney(sold, paidBySession([sold], sessions).get(sold.id)).due,
    remaining: (sold: Package) => remainingSessions(sold, sessions),
  };
}
