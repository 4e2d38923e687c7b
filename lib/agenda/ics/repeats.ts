import { DAY, momentOf, readTime, type EventTime } from './times';
import { wallToUtc, type Wall } from './wallTime';

const WEEKDAYS = ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'];

/** A rule without an end must not keep the phone busy. */
const MOST_STEPS = 800;

/** The moments at which an event starts, by its repetition rule, up to the end of a window. */
export function occurrences(start: EventTime, rule: string, tz: string, windowEnd: number): number[] {
  const parts = Object.fromEntries(rule.split(';').map((part) => part.split('=')));
  const { FREQ = '', INTERVAL, COUNT, UNTIL = '', BYDAY = '' }: Record<string, string | undefined> = parts;
  const first = momentOf(start);
  const step = STEPS[FREQ];
  if (!step) return [first];

  const interval = Math.max(1, parseInt(INTERVAL ?? '', 10) || 1);
  const count = COUNT === undefined ? Infinity : Number(COUNT);
  const end = readTime({ value: UNTIL, params: {} }, tz);
  const until = end ? momentOf(end) : Infinity;
  const isWeekly = FREQ === 'WEEKLY';
  const days = isWeekly ? daysFrom(start.wall, BYDAY) : [0];

  const found: number[] = [];
  for (let steps = 0; steps < MOST_STEPS && found.length < count; steps++) {
    // By the clock on the wall: a meeting at ten stays at ten when its zone changes the clocks.
    const base = step(start.wall, steps * interval, BYDAY);
    const moment = wallToUtc(base, start.zone);
    if (moment > Math.min(until, windowEnd) + (isWeekly ? 7 * DAY : 0)) break;
    for (const day of days) {
      const occurrence = day === 0 ? moment : wallToUtc(base + day * DAY, start.zone);
      if (occurrence >= first && occurrence <= until && found.length < count) found.push(occurrence);
    }
  }
  return found;
}

const STEPS: Record<string, (start: Wall, times: number, byDay: string) => Wall> = {
  DAILY: (start, days) => start + days * DAY,
  WEEKLY: (start, weeks) => start + weeks * 7 * DAY,
  MONTHLY: monthsLater,
  YEARLY: (start, years) => inMonths(start, years * 12),
};

/** "2TU" is the second Tuesday of each month and "-1FR" its last Friday; otherwise the date stays. */
function monthsLater(start: Wall, months: number, byDay: string): Wall {
  const [, ordinal, name = ''] = /^([+-]?\d)([A-Z]{2})$/.exec(byDay) ?? [];
  if (!ordinal) return inMonths(start, months);
  const fromEnd = ordinal.startsWith('-');
  const date = new Date(start);
  date.setUTCMonth(date.getUTCMonth() + months + (fromEnd ? 1 : 0), 1);
  const days = (WEEKDAYS.indexOf(name) - date.getUTCDay() + 7) % 7;
  return date.getTime() + (days + 7 * (Number(ordinal) - (fromEnd ? 0 : 1))) * DAY;
}

/** A day that the month does not have runs over into the next one. */
function inMonths(start: Wall, months: number): Wall {
  const date = new Date(start);
  return date.setUTCMonth(date.getUTCMonth() + months);
}

/** How far the weekdays of a rule lie from the first day of the event, Sunday first. */
function daysFrom(start: Wall, byDay: string): number[] {
  const own = new Date(start).getUTCDay();
  const named = byDay.split(',').map((entry) => WEEKDAYS.indexOf(entry.slice(-2)));
  const weekdays = WEEKDAYS.map((_, weekday) => weekday).filter((weekday) => named.includes(weekday));
  return weekdays.length > 0 ? weekdays.map((weekday) => weekday - own) : [0];
}
