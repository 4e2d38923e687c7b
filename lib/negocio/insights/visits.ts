import { fromDay } from '@/lib/agenda/onDay';
import { kept } from '@/lib/data/kept';
import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { monthOf, type Month } from '@/lib/format/months';

// Lists of visits are in order of time.

export const isDone = ({ status }: Appointment): boolean => status === 'Realizado';

/** What was done from a day on. */
export const doneFrom = (appts: readonly Appointment[], day: Day): Appointment[] =>
  fromDay(appts, day).filter(isDone);

/** What is kept of a month, so that years of visits need not be read again after each change. */
interface VisitMonth {
  done: number;
  /** Done, and not paid. */
  unpaid: Appointment[];
  /** Someone of the team did one. */
  hasTeam: boolean;
  hasSample: boolean;
}

export const visitMonths = kept((appts: readonly Appointment[]): VisitMonth[] => {
  const months: VisitMonth[] = [];
  for (let from = 0; from < appts.length;) {
    const { visits, sums } = monthAt(appts, from);
    months.push(sums);
    from += visits.length;
  }
  return months;
});

/** Without the example data. */
export const realVisits = kept((appts: readonly Appointment[]) =>
  visitMonths(appts).some(({ hasSample }) => hasSample) ? appts.filter(({ sample }) => !sample) : appts,
);

interface Kept {
  visits: readonly Appointment[];
  sums: VisitMonth;
}
const months = new Map<Month, Kept>();

/** The month that begins at a place of the list: the one that is kept, if nothing in it has changed. */
function monthAt(appts: readonly Appointment[], from: number): Kept {
  const month = monthOf(appts[from]!.date);
  const isOfMonth = (place: number) => appts[place]?.date.startsWith(month) ?? false;
  const before = months.get(month);
  if (before?.visits.every((visit, index) => visit === appts[from + index])) {
    if (!isOfMonth(from + before.visits.length)) return before;
  }
  let end = from + 1;
  while (isOfMonth(end)) end += 1;
  const visits = appts.slice(from, end);
  const now = { visits, sums: sumsOf(visits) };
  months.set(month, now);
  return now;
}

function sumsOf(visits: readonly Appointment[]): VisitMonth {
  const done = visits.filter(isDone);
  return {
    done: done.length,
    unpaid: done.filter(({ payment }) => payment !== 'Pago'),
    hasTeam: done.some(({ memberId }) => memberId),
    hasSample: visits.some(({ sample }) => sample),
  };
}
