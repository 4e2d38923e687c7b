/*
 * Tells for each entry of NOTICE_HOURS whether its moment is still ahead, worked out from the
 * visit and the given time, not from what the phone has planned.
 */
import type { Appointment } from '@/lib/data/records';
import { toMillis } from '@/lib/format/dates';

import { isActive } from './isActive';
import { NOTICE_HOURS } from './noticeHours';

const HOUR = 3_600_000;

/** What the professional can expect of the notices on the phone. */
export function noticeText(visit: Appointment, now: number): string {
  if (!isActive(visit)) return 'Desativados (não está agendado)';
  // A notice due exactly now counts as past.
  const isAhead = (hours: number) => toMillis(visit.date, visit.time) - hours * HOUR > now;
  return NOTICE_HOURS.map((hours) => `${hours}h antes: ${isAhead(hours) ? 'agendado' : 'já passou'}`).join(
    ' · ',
  );
}
