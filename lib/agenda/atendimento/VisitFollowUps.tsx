import { useEffect, useMemo } from 'react';

import { useReferralRewards } from '@/lib/clientes/indicacao/useReferralRewards';
import { usePackageSessions } from '@/lib/clientes/pacotes/usePackageSessions';
import { useClubVisits } from '@/lib/cobrancas/clube/useClubVisits';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { byDate, withChanges } from '@/lib/data/records/lists';
import type { Day } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { useConsumptionSync } from '@/lib/loja/consumo/useConsumptionSync';

/**
 * What follows by itself from visits that are done, or no longer done: something bought ahead pays for them. What they
 * change in other records, such as the stock, has a hook of its own below.
 *
 * To join: write a hook that gives a `FollowUp`, the same one while its records stay the same, and add it to the list
 * below. `coverChanges` has the rules that all of them share.
 */
export interface FollowUp {
  /**
   * The visits that have to change, with only its own fields changed; none once they are as they should be. Null while
   * what was bought is still being read: nothing else may pay in its place.
   */
  changes(visits: readonly Appointment[], today: Day): Appointment[] | null;
  /** Tells the person of what was saved. `visits` are all of them, as they are then. */
  tell?(saved: Appointment[], visits: readonly Appointment[]): void;
}

export function VisitFollowUps() {
  const { ready, appointments, saveDerivedAppointments } = useData();
  const today = useToday();
  const club = useClubVisits();
  const packages = usePackageSessions();
  // The first that pays for a visit leaves nothing to the others: a month of the club ends, a package can wait.
  const followUps = useMemo<FollowUp[]>(() => [club, packages], [club, packages]);

  useEffect(() => {
    if (!ready) return;
    for (const { changes, tell } of followUps) {
      const changed = changes(appointments, today);
      if (!changed) return;
      if (changed.length === 0) continue;
      const told = (saved: Appointment[]) => {
        const news = new Map(saved.map((visit) => [visit.id, visit]));
        if (saved.length > 0) tell?.(saved, withChanges(appointments, news, byDate));
      };
      // A failure was told already.
      saveDerivedAppointments(changed).then(told, () => undefined);
      return; // one after the other: the new list leads back here
    }
  }, [ready, appointments, today, followUps, saveDerivedAppointments]);

  useConsumptionSync(appointments, ready);
  useReferralRewards();
  return null;
}
