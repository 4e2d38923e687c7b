import { isActive } from '@/lib/agenda/isActive';
import type { Appointment } from '@/lib/data/records';
import { toMillis } from '@/lib/format/dates';

export interface DayAtGlance {
  /** The visit to get ready for, or that has just begun. */
  next?: Appointment;
  /** The others that are open, those that nobody has closed yet among them. */
  later: Appointment[];
  /** How many are done or were missed. */
  closed: number;
}

/** A visit stays the next one for an hour after its time. */
const STILL_NEXT = 3_600_000;

/** How a day stands at a moment, out of its visits in order of time. */
export function dayAtGlance(visits: readonly Appointment[], now: number): DayAtGlance {
  const open = visits.filter(isActive);
  const next = open.find(({ date, time }) => toMillis(date, time) > now - STILL_NEXT);
  return {
    next,
    later: open.filter((visit) => visit !== next),
    closed: visits.filter(({ status }) => status === 'Realizado' || status === 'No-show').length,
  };
}

/** "+3 mais tarde · 2 já encerrados (concluído/falta) · ver agenda"; null when the rows show the whole day. */
export function restOfDay({ later, closed }: DayAtGlance, shown: number): string | null {
  const parts = [
    later.length > shown && `+${later.length - shown} mais tarde`,
    closed > 0 && `${closed} já ${closed === 1 ? 'encerrado' : 'encerrados'} (concluído/falta)`,
  ].filter(Boolean);
  return parts.length > 0 ? [...parts, 'ver agenda'].join(' · ') : null;
}
