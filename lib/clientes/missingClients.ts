import type { Appointment, Client } from '@/lib/data/records';
import { diffDays, type Day } from '@/lib/format/dates';
import type { Service } from '@/lib/perfil/records';

import { recordedInterval } from './returnInterval';
import { indexVisits, lastVisit, nextVisit } from './visits';

/** A client who has stopped coming. */
export interface MissingClient {
  client: Client;
  /** The day of the last visit, and the days since then. */
  last: Day;
  since: number;
}

/** Who has been away for twice the usual time, and for more than `minDays`; the longest away first. */
export function missingClients(
  clients: readonly Client[],
  appointments: readonly Appointment[],
  today: Day,
  services: readonly Service[],
  minDays = 60,
): MissingClient[] {
  const visits = indexVisits(appointments);
  return clients
    .flatMap((client) => {
      const last = lastVisit(visits, client.id, today);
      if (!last || nextVisit(visits, client.id, today)) return [];
      const since = diffDays(today, last.date);
      const usual = recordedInterval(client, last.service, services);
      return isLongAway(usual, since, minDays) ? { client, last: last.date, since } : [];
    })
    .sort((a, b) => b.since - a.since);
}

/** For a client who is not booked: have so many days passed that something must be wrong? */
export const isLongAway = (usual: number, since: number, minDays = 60): boolean =>
  since > Math.max(2 * usual, minDays);
