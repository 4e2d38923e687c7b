import type { Appointment } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';

import { isActive } from '../isActive';
import { onDay } from '../onDay';

const WEEK = 7 * 86_400_000;

/** What clients have answered by their links in the last week, the latest first. */
export function recentAnswers(appointments: readonly Appointment[], now: number): Appointment[] {
  const at = ({ respondedAt }: Appointment) => Date.parse(respondedAt ?? '') || 0;
  return appointments
    .filter((visit) => visit.clientResponse && at(visit) > now - WEEK)
    .sort((a, b) => at(b) - at(a));
}

/** The visits of today and tomorrow that nobody has had yet, out of the list as `useData()` gives it. */
export const soonVisits = (appointments: readonly Appointment[], today: Day): Appointment[] =>
  [today, addDays(today, 1)].flatMap((day) => onDay(appointments, day).filter(isActive));
