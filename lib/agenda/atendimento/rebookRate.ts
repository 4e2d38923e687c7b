import { indexVisits } from '@/lib/clientes/visits';
import type { Appointment } from '@/lib/data/records';
import { addDays, toMillis, type Day } from '@/lib/format/dates';
import { wholePct } from '@/lib/format/words';

export interface RebookRate {
  /** In percent; null when no visit was done. */
  rate: number | null;
  done: number;
  rebooked: number;
}

/** How many visits ended with the next one booked, or had it booked by the end of the following day. */
export function rebookRate(appointments: readonly Appointment[], from: Day, to: Day): RebookRate {
  const real = appointments.filter(({ sample, status }) => !sample && status !== 'Cancelado');
  const visits = indexVisits(real);
  const done = real.filter(({ status, date }) => status === 'Realizado' && from <= date && date <= to);
  const rebooked = done.filter((visit) => {
    const tooLate = toMillis(addDays(visit.date, 2), '00:00');
    return visits.get(visit.clientId)?.some((next) => isLater(next, visit) && next.createdAt < tooLate);
  });
  return {
    rate: done.length > 0 ? wholePct(rebooked.length / done.length) : null,
    done: done.length,
    rebooked: rebooked.length,
  };
}

const isLater = (a: Appointment, b: Appointment): boolean =>
  a.date > b.date || (a.date === b.date && a.time > b.time);
