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
  const today = useToday();
  // What a client who was deleted has bought still counts as income, but there is nobody to tell.
  const ending = useMemo(
    () => endingPackages(items, appointments, today).filter(({ clientId }) => clientById(clientId)),
    [items, appointments, today, clientById],
  );
  return {
    ready,
    packages: items,
    /** Whose client should hear of a next one. */
    ending,
    used: (sold: Package) => usedSessions(sold, appointments),
    /** What is left to pay, in reais. */
    due: (sold: Package) => soldMoney(sold, paidBySession([sold], appointments).get(sold.id)).due,
    remaining: (sold: Package) => remainingSessions(sold, appointments),
  };
}
