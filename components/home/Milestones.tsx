/*
 * Draws nothing and watches the records: once they are loaded, each change works out which
 * milestones are reached and passes them on for tracking.
 */
import { useEffect } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { useData } from '@/lib/data/records/DataProvider';
import { trackMilestone } from '@/lib/home/events/track';
import { MILESTONE_AREA, reachedMilestones } from '@/lib/home/milestones';
import { markFirstSeen } from '@/lib/home/reviewPrompt';
import { txs } from '@/lib/pessoal/stores';

/** Notes the first client, the first appointment and the like, wherever in the app they come from. */
export function Milestones() {
  const { user } = useAuth();
  const { ready, clients, appointments } = useData();
  const { items: entries } = txs.use();

  useEffect(() => void markFirstSeen(), []);
  // Reached milestones are handed over again at each change of records or user, not just the new
  // ones. Before ready the lists may be incomplete, so nothing is judged by them.
  useEffect(() => {
    if (!ready) return;
    for (const name of reachedMilestones(clients, appointments, entries)) {
      void trackMilestone(user?.id, name, MILESTONE_AREA[name]);
    }
  }, [user?.id, ready, clients, appointments, entries]);
  return null;
}
