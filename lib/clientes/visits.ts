import { isActive } from '@/lib/agenda/isActive';
import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';

/** The appointments of each client, by its id, in order of time. */
export type VisitIndex = ReadonlyMap<string, readonly Appointment[]>;

const known = new WeakMap<readonly Appointment[], VisitIndex>();

/** Takes the list as `useData()` gives it, in order of time. A list never changes, so its index is made once. */
export function indexVisits(appointments: readonly Appointment[]): VisitIndex {
  const index = known.get(appointments) ?? byClient(appointments);
  known.set(appointments, index);
  return index;
}

/** When does this client come next? */
export function nextVisit(visits: VisitIndex, clientId: string, today: Day): Appointment | undefined {
  return visits.get(clientId)?.find((visit) => visit.date >= today && isActive(visit));
}

/** What was done up to today, the latest visit last. */
export function doneVisits(visits: VisitIndex, clientId: string, today: Day): Appointment[] {
  const own = visits.get(clientId) ?? [];
  return own.filter(({ date, status }) => status === 'Realizado' && date <= today);
}

function byClient(appointments: readonly Appointment[]): VisitIndex {
  const index = new Map<string, Appointment[]>();
  for (const appointment of appointments) {
    const own = index.get(appointment.clientId);
    if (own) own.push(appointment);
    else index.set(appointment.clientId, [appointment]);
  }
  return index;
}
