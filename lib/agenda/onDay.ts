import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';

/** The visits of one day, out of the list as `useData()` gives it: in order of time, which saves reading it all. */
export function onDay(appointments: readonly Appointment[], day: Day): Appointment[] {
  const from = firstPlace(appointments, (date) => date >= day);
  return appointments.slice(
    from,
    firstPlace(appointments, (date) => date > day),
  );
}

/** The visits of a day and of all after it, out of the same list. */
export const fromDay = (appointments: readonly Appointment[], day: Day): Appointment[] =>
  appointments.slice(firstPlace(appointments, (date) => date >= day));

/** By halving: everything from that place on is `late`, nothing before it. */
function firstPlace(appointments: readonly Appointment[], late: (date: Day) => boolean): number {
  let [from, end] = [0, appointments.length];
  while (from < end) {
    const middle = (from + end) >> 1;
    if (late(appointments[middle]!.date)) end = middle;
    else from = middle + 1;
  }
  return from;
}
