import { isActive } from '@/lib/agenda/isActive';
import { isAgreed } from '@/lib/agenda/onlineRequests';
import { kept } from '@/lib/data/kept';
import type { Appointment } from '@/lib/data/records';
import { byDate } from '@/lib/data/records/lists';
import type { Day } from '@/lib/format/dates';

/** The appointments of each client, by its id, in order of time. */
export type VisitIndex = ReadonlyMap<string, readonly Appointment[]>;

/** The next list mostly repeats it. */
let latest: { visits: readonly Appointment[]; index: VisitIndex } = { visits: [], index: new Map() };

/**
 * Takes the list as `useData()` gives it, in order of time. A list never changes, so its index is made once; and where a
 * new one differs little from the one before, only the clients concerned get other visits.
 */
export const indexVisits = kept((visits: readonly Appointment[]): VisitIndex => {
  const index = indexAfter(latest.visits, visits) ?? byClient(visits);
  latest = { visits, index };
  return index;
});

/** When does this client come next? */
export function nextVisit(visits: VisitIndex, clientId: string, today: Day): Appointment | undefined {
  return visits.get(clientId)?.find((visit) => visit.date >= today && isActive(visit));
}

/** When was this client here last? A visit of yesterday counts already before anybody has marked it. */
export function lastVisit(visits: VisitIndex, clientId: string, today: Day): Appointment | undefined {
  return visits
    .get(clientId)
    ?.findLast((visit) =>
      visit.status === 'Realizado' ? visit.date <= today : visit.date < today && isAgreed(visit),
    );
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

/** Null when too much is new for this to be quicker. */
function indexAfter(before: readonly Appointment[], now: readonly Appointment[]): VisitIndex | null {
  let start = 0;
  while (start < before.length && before[start] === now[start]) start += 1;
  let [endBefore, end] = [before.length, now.length];
  while (endBefore > start && end > start && before[endBefore - 1] === now[end - 1]) {
    endBefore -= 1;
    end -= 1;
  }
  const gone = new Set(before.slice(start, endBefore));
  if (gone.size + end - start > now.length / 10) return null;
  const come = byClient(now.slice(start, end));
  const index = new Map(latest.index);
  for (const id of new Set([...Array.from(gone, ({ clientId }) => clientId), ...come.keys()])) {
    const stay = (index.get(id) ?? []).filter((visit) => !gone.has(visit));
    const own = [...stay, ...(come.get(id) ?? [])].sort(byDate);
    if (own.length > 0) index.set(id, own);
    else index.delete(id);
  }
  return index;
}
