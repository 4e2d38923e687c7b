import { STATUS_LABEL, type Appointment } from '@/lib/data/records';
import { addDays, toMillis, type Day } from '@/lib/format/dates';

import { isConfirmed, PANEL_LABEL } from '../atendimento/status';
import { fromDay, onDay } from '../onDay';
import { isAgreed } from '../onlineRequests';

/** The visits of today and tomorrow that nobody has had yet, out of the list as `useData()` gives it. */
export const soonVisits = (appointments: readonly Appointment[], today: Day): Appointment[] =>
  [today, addDays(today, 1)].flatMap((day) => onDay(appointments, day).filter(isAgreed));

/** How many days back it is asked how a visit went. */
const ASKED = 30;

/**
 * Visits of earlier days that nobody has marked as done or missed, the latest first: before that their money is in no
 * sum. Out of the same list.
 */
export const unmarkedVisits = (appointments: readonly Appointment[], today: Day): Appointment[] =>
  fromDay(appointments, addDays(today, -ASKED))
    .filter((visit) => visit.date < today && isAgreed(visit))
    .reverse();

/** The same visits as if each had been marked as done, to say of a business that it falls only where it does. */
export function asMarked(appointments: readonly Appointment[], today: Day): readonly Appointment[] {
  const open = new Set(unmarkedVisits(appointments, today));
  return appointments.map((visit) => (open.has(visit) ? { ...visit, status: 'Realizado' } : visit));
}

/** What is known of a client who is still to come. Once it is time, no reminder helps. */
export function comingState(visit: Appointment, now: number): string {
  if (visit.clientResponse === 'remarcar') return 'Pediu outro horário';
  if (visit.checkedInAt) return PANEL_LABEL.chegou;
  if (isConfirmed(visit)) return STATUS_LABEL.Confirmado;
  return toMillis(visit.date, visit.time) <= now
    ? 'Não confirmou — veio ou faltou?'
    : 'Ainda não confirmou — envie o lembrete';
}
