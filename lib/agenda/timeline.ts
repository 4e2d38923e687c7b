import { parse, type Day } from '@/lib/format/dates';
import type { WorkingHours } from '@/lib/perfil/records';

import type { DayItem } from './dayItems';
import { lengthOf, toMin } from './horarios/minutes';

/** A working interval of one day, in minutes of the day. */
export type WorkSpan = [start: number, end: number];

/** The hours that a timeline shows, in minutes of the day. */
export interface TimelineRange {
  start: number;
  end: number;
}

const SHORTEST_VISIT = 15;
const SHORTEST_RANGE = 6 * 60;
export const MIDNIGHT = 24 * 60;

export const startOf = ({ a }: DayItem): number => toMin(a.time);

/** How long a visit is drawn, in minutes. */
export const durOf = ({ a }: DayItem): number => Math.max(SHORTEST_VISIT, lengthOf(a));

export function workSpans(hours: WorkingHours | undefined, day: Day): WorkSpan[] {
  return (hours?.[parse(day).getDay()] ?? [])
    .map(([from, to]): WorkSpan => [toMin(from), toMin(to)])
    .filter(([start, end]) => end > start);
}

export const inWork = (minute: number, spans: readonly WorkSpan[]): boolean =>
  spans.some(([start, end]) => start <= minute && minute < end);

export function slotTimes(from: number, to: number, step = 30): number[] {
  return Array.from(
    { length: Math.max(0, Math.ceil((to - from) / step)) },
    (_, index) => from + index * step,
  );
}

/** Whole hours around everything there is to see. `now` is given for today only. */
export function timelineRange(
  items: readonly DayItem[],
  spans: readonly WorkSpan[],
  now: number | null,
): TimelineRange {
  const seen = [...spans, ...items.map((item): WorkSpan => [startOf(item), startOf(item) + durOf(item)])];
  if (seen.length === 0) seen.push([8 * 60, 19 * 60]);
  if (now !== null) seen.push([now - 30, now + 60]);
  const first = Math.floor(Math.min(...seen.map(([start]) => start)) / 60) * 60;
  const last = Math.ceil(Math.max(...seen.map(([, end]) => end)) / 60) * 60;

  const end = Math.min(MIDNIGHT, Math.max(last, first + SHORTEST_RANGE));
  return { start: Math.max(0, Math.min(first, end - SHORTEST_RANGE)), end };
}

/** The minute at which a day opens: a little before now or whoever is late, on other days before the first visit. */
export function scrollTargetMin(items: readonly DayItem[], now: number | null, rangeStart: number): number {
  const late = items.filter((item) => item.late && item.minsTo >= -60);
  const first =
    now === null
      ? Math.min(...(items.length > 0 ? items.map(startOf) : [rangeStart + 60]))
      : Math.min(now, ...late.map(startOf));
  return Math.max(rangeStart, first - 30);
}

/** The same at a whole slot, and so that now is among the minutes in sight. */
export function openingMin(
  items: readonly DayItem[],
  now: number | null,
  { start, step }: TimelineRange & { step: number },
  inSight: number,
): number {
  const earliest = now === null ? start : now + 30 - inSight;
  const target = Math.max(scrollTargetMin(items, now, start), earliest);
  return start + Math.floor((target - start) / step) * step;
}
