/*
 * Builds the follow-up by which visits use up sold packages: `changes` turns the visits into
 * changes to the packages, and `tell` shows a toast about what is left. Both read the same
 * `items`, and the memo hands out a new object only when something they depend on changes.
 */
import { useMemo } from 'react';

import type { FollowUp } from '@/lib/agenda/atendimento/VisitFollowUps';
import { useData } from '@/lib/data/records/DataProvider';
import { useToast } from '@/lib/toast/useToast';

import { packageChanges, remainingSessions } from './sessions';
import { packages } from './stores';

/** Takes a session from the client's package for each visit that is done. */
export function usePackageSessions(): FollowUp {
  const { ready, items } = packages.use();
  const { clientById } = useData();
  const { show } = useToast();
  return useMemo(
    () => ({
      changes(visits, today) {
        // Null means that the packages are not ready yet; the empty list means that there is
        // nothing to change.
        if (!ready) return null;
        return items.length > 0 ? packageChanges(items, visits, today) : [];
      },
      tell(saved, visits) {
        // However many visits were saved, one message appears, for the last that belongs to a
        // package.
        const visit = saved.filter(({ packageId }) => packageId).at(-1);
        const sold = items.find(({ id }) => id === visit?.packageId);
        if (!visit || !sold) return;
        const left = remainingSessions(sold, visits);
        const name = clientById(visit.clientId)?.name ?? 'cliente';
        const text =
          left > 0
            ? `Sessão descontada do pacote. Restam ${left} de ${sold.sessionsTotal}.`
            : `Pacote de ${name} terminou. Hora de renovar.`;
        show(text, { about: visit.id });
      },
    }),
    [ready, items, clientById, show],
  );
}
