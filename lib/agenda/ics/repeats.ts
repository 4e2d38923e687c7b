import { DAY, momentOf, readTime, type EventTime } from './times';
import { wallToUtc, type Wall } from './wallTime';

const WEEKDAYS = ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'];

/** An event that lasts for years must not keep the phone busy. */
const MOST_STEPS = 800;

/** The moments from `from` to `to` at which an event starts by its repetition rule, and some before them. */
export function occurrences(start: EventTime, rule: string, tz: string, from: number, to: number): number[] {
  const parts = Object.fromEntries(rule.split(';').map((part) => part.split('=')));
  const { FREQ = '', INTERVAL, COUNT, UNTIL = '', BYDAY = '' }: Record<string, string | undefined> = parts;
  const first = momentOf(start);
  const frequency = FREQUENCIES[FREQ];
  if (!frequency) return [first];

  const interval = Math.max(1, parseInt(INTERVAL ?? '', 10) || 1);
  const count = COUNT === undefined ? Infinity : Number(COUNT);
  const end = readTime({ value: UNTIL, params: {} }, tz);
  const until = end ? momentOf(end) : Infinity;
  const isWeekly = FREQ === 'WEEKLY';
  const days = isWeekly ? daysFrom(start.wall, BYDAY) : [0];

  // A daily lunch of many years begins to count at the window, two steps ahead of it for changes of the clocks.
  const passed = Math.max(0, Math.floor((from - first) / (interval * frequency.longest)) - 2);
  // The first week lacks the days before the event.
  let left = count - passed * days.length + (passed > 0 ? days.filter((day) => day < 0).length : 0);

  const found: number[] = [];
  for (let steps = passed; steps < passed + MOST_STEPS && left > 0; steps++) {
    // By the clock on the wall: a meeting at ten stays at ten when its zone changes the clocks.
    const base = frequency.after(start.wall, steps * interval, BYDAY);
    const moment = wallToUtc(base, start.zone);
    if (moment > Math.min(until, to) + (isWeekly ? 7 * DAY : 0)) break;
    for (const day of days) {
      const occurrence = day === 0 ? moment : wallToUtc(base + day * DAY, start.zone);
      if (occurrence < first || occurrence > until || left <= 0) continue;
      found.push(occurrence);
      left--;
    }
  }
  return found;
}

interface Frequency {
  after(start: Wall, times: number, byDay: string): Wall;
  /** The most time between two steps. */
  longest: number;
}

const FREQUENCIES: Record<string, Frequency> = {
  DAILY: { after: (start, days) => start + days * DAY, longest: DAY },
  WEEKLY: { after: (start, weeks) => start + weeks * 7 * DAY, longest: 7 * DAY },
  MONTHLY: { after: monthsLater, longest: 31 * DAY },
  YEARLY: { after: (start, years) => inMonths(start, years * 12), longest: 366 * DAY },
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
