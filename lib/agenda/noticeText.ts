import type { Appointment } from '@/lib/data/records';
import { toMillis } from '@/lib/format/dates';

import { isActive } from './isActive';

const HOUR = 3_600_000;

/** What the professional can expect of the notices on the phone. */
export function noticeText(visit: Appointment, now: number): string {
  if (!isActive(visit)) return 'Desativados (não está agendado)';
  const state = (hours: number) =>
    toMillis(visit.date, visit.time) - hours * HOUR > now ? 'agendado' : 'já passou';
  return `24h antes: ${state(24)} · 2h antes: ${state(2)}`;
}
