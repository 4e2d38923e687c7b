/*
 * Picks one start time out of those that `openTimes` offers for a day, by its distance from the
 * visits already booked. Today is tried first, from `now` on; tomorrow only when today has none.
 */
import { lengthOf, toMin, fmtMin } from '@/lib/agenda/horarios/minutes';
import { onDay } from '@/lib/agenda/onDay';
import { openTimes, takesTime, type DayQuery } from '@/lib/agenda/slots';
import { addDays, type Day, type Time } from '@/lib/format/dates';

import type { SlotTip } from './records';

interface BestSlotQuery extends Omit<DayQuery, 'date' | 'notBefore'> {
  today: Day;
  now: Time;
}

/** The free time of today, or else of tomorrow, that leaves the fewest gaps: right before or after another visit. */
export function bestSlot({ today, now, ...query }: BestSlotQuery): SlotTip | null {
  return closest({ ...query, date: today, notBefore: now }) ?? closest({ ...query, date: addDays(today, 1) });
}

function closest(query: DayQuery): SlotTip | null {
  // A duration of 0 counts as 60 minutes, too.
  const needed = query.durationMin || 60;
  // Two ideal starts for each visit: its end, and its start less the time needed. Around a visit
  // from 10:00 to 11:00, 60 minutes fit best at 11:00 or 9:00.
  const edges = onDay(query.appts, query.date)
    .filter(takesTime)
    .flatMap((visit) => [toMin(visit.time) + lengthOf(visit), toMin(visit.time) - needed]);
  const gap = (start: number) =>
    edges.length ? Math.min(...edges.map((edge) => Math.abs(start - edge))) : 0;
  // Equal gaps go to the earlier time; on a day without visits every gap is 0, so the first
  // opening wins.
  const [best] = openTimes(query).sort((a, b) => gap(a) - gap(b) || a - b);
  return best === undefined ? null : { date: query.date, time: fmtMin(best) };
}
