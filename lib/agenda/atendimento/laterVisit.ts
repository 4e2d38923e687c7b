import type { Appointment } from '@/lib/data/records';
import { byDate } from '@/lib/data/records/lists';
import type { Day } from '@/lib/format/dates';

import { isActive } from '../isActive';

/** The next one of the same client, who then comes again anyway. */
export const laterVisit = (
  visit: Appointment,
  visits: readonly Appointment[],
  today: Day,
): Appointment | undefined =>
  visits.find(
    (other) =>
      other.clientId === visit.clientId && other.date >= today && isActive(other) && byDate(visit, other) < 0,
  );
