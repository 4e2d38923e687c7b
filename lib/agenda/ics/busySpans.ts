import { compare } from '@/lib/format/compare';

import { calendarEvents, type CalendarEvent } from './events';
import { occurrences } from './repeats';
import { DAY, dayOf, momentOf, readDuration, readTime } from './times';
import { utcToWall } from './wallTime';

/** From one time to another, each AAAA-MM-DDTHH:MM. */
export type BusySpan = {
  start: string;
  end: string;
};

/**
 * When the owner of an iCalendar text is busy, between two moments and as the clocks of `tz` show it. A whole day goes
 * from midnight to midnight.
 */
export function parseIcsBusy(
  text: string,
  tz: string,
  fromMs: number,
  toMs: number,
  limit = 2000,
): BusySpan[] {
  const spans: BusySpan[] = [];
  const events = [...calendarEvents(text)];
  const moved = movedTimes(events, tz);
  for (const event of events) {
    const { starts, duration, allDay } = busyTimes(event, tz, fromMs, toMs);
    const clock = allDay ? 'UTC' : tz;
    for (const start of starts) {
      if (moved.has(`${start} ${allDay} ${seriesOf(event)}`)) continue;
      const end = start + duration;
      if (end <= fromMs || start >= toMs) continue;
      spans.push({ start: utcToWall(start, clock), end: utcToWall(end, clock) });
      if (spans.length === limit) return spans;
    }
  }
  return spans.sort((a, b) => compare(a.start, b.start));
}

/** The series that an event is one of; empty for one that stands alone or is itself what was moved. */
const seriesOf = (event: CalendarEvent): string =>
  (!event.has('RECURRENCE-ID') && event.get('UID')?.[0]?.value) || '';

/**
 * When meetings of a series would have been that were moved or called off: each of them is an event of its own. It may
 * name a day of an all-day series with a time.
 */
const movedTimes = (events: readonly CalendarEvent[], tz: string): Set<string> =>
  new Set(
    events.flatMap((event) => {
      const [was] = event.get('RECURRENCE-ID') ?? [];
      const time = was && readTime(was, tz);
      if (!time) return [];
      const series = event.get('UID')?.[0]?.value;
      return [`${momentOf(time)} false ${series}`, `${dayOf(time, tz)} true ${series}`];
    }),
  );

/** Whatever is said to last a century is a slip, and its end may lie beyond all calendars. */
const LONGEST = 100 * 365 * DAY;

const NEVER = { starts: [], duration: 0, allDay: false };

function busyTimes(event: CalendarEvent, tz: string, fromMs: number, toMs: number) {
  const first = (name: string) => event.get(name)?.[0];
  const time = (name: string) => {
    const property = first(name);
    return property ? readTime(property, tz) : null;
  };
  const isFree =
    first('STATUS')?.value.toUpperCase() === 'CANCELLED' ||
    first('TRANSP')?.value.toUpperCase() === 'TRANSPARENT';
  const start = time('DTSTART');
  if (isFree || !start) return NEVER;

  const end = time('DTEND');
  const duration = end
    ? momentOf(end) - momentOf(start)
    : (readDuration(first('DURATION')?.value) ?? (start.allDay ? DAY : 0));
  if (duration <= 0 || duration > LONGEST) return NEVER;

  const leftOut = (event.get('EXDATE') ?? [])
    .flatMap(({ value, params }) => value.split(',').map((one) => readTime({ value: one, params }, tz)))
    .map((excluded) => excluded && (start.allDay ? dayOf(excluded, tz) : momentOf(excluded)));
  const starts = occurrences(start, first('RRULE')?.value ?? '', tz, fromMs - duration, toMs);
  return {
    starts: starts.filter((moment) => !leftOut.includes(moment)),
    duration,
    allDay: start.allDay,
  };
}
