import type { Appointment, Client } from '@/lib/data/records';
import { diffDays, type Day } from '@/lib/format/dates';

import { doneVisits, indexVisits, nextVisit } from './visits';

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
  minDays = 60,
): MissingClient[] {
  const visits = indexVisits(appointments);
  return clients
    .flatMap((client) => {
      const last = doneVisits(visits, client.id, today).at(-1)?.date;
      if (!last || nextVisit(visits, client.id, today)) return [];
      return { client, last, since: diffDays(today, last) };
    })
    .filter(({ client, since }) => isLongAway(client, since, minDays))
    .sort((a, b) => b.since - a.since);
}

/** For a client who is not booked: have so many days passed that something must be wrong? */
export const isLongAway = ({ frequencyDays }: Client, since: number, minDays = 60): boolean =>
  since > Math.max(2 * frequencyDays, minDays);
