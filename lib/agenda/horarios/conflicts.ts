import type { Appointment } from '@/lib/data/records';
import { isValidDate, isValidTime } from '@/lib/format/dates';

import { isActive } from '../isActive';
import { onDay } from '../onDay';

import { toMin } from './minutes';

/** Booked visits that begin less than an hour before or after a time. While that is being typed there are none. */
export function conflictsWith(
  appointments: readonly Appointment[],
  { id, date, time }: Pick<Appointment, 'date' | 'time'> & { id?: string },
): Appointment[] {
  if (!isValidDate(date) || !isValidTime(time)) return [];
  return onDay(appointments, date).filter(
    (visit) => visit.id !== id && isActive(visit) && Math.abs(toMin(visit.time) - toMin(time)) < 60,
  );
}
