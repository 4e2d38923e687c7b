import { DAY } from './times';
import type { Wall } from './wallTime';

const WEEKDAYS = ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'];

/** What a repetition rule gives, step by step. */
interface Times {
  /** Those of a day, week, month or year, in their order. Some months have none. */
  of(step: number): Wall[];
  /** How long each step is, where all are alike and have as many times. */
  length?: number;
}

type Rule = Partial<Record<string, string>>;

/** Null when the event doesn't repeat. */
export function timesOf(
  start: Wall,
  { FREQ, BYDAY = '', BYMONTHDAY = '', BYSETPOS = '' }: Rule,
): Times | null {
  if (FREQ === 'DAILY') return { of: (days) => [start + days * DAY], length: DAY };
  if (FREQ === 'YEARLY') return { of: (years) => [inMonths(start, years * 12)] };
  if (FREQ === 'WEEKLY') {
    const days = daysFrom(start, BYDAY);
    return { of: (weeks) => days.map((day) => start + (weeks * 7 + day) * DAY), length: 7 * DAY };
  }
  if (FREQ !== 'MONTHLY') return null;
  if (!BYDAY && !BYMONTHDAY) return { of: (months) => [inMonths(start, months)] };
  return {
    of(months) {
      const first = new Date(start);
      first.setUTCMonth(first.getUTCMonth() + months, 1);
      const length = new Date(Date.UTC(first.getUTCFullYear(), first.getUTCMonth() + 1, 0)).getUTCDate();
      const all = Array.from({ length }, (_, day) => day);
      const isNamed = BYDAY
        ? (day: number) => isOneOf(BYDAY, WEEKDAYS[(first.getUTCDay() + day) % 7]!, day, length)
        : (day: number) => isPlaceIn(BYMONTHDAY, day, length);
      const days = all.filter(isNamed);
      return days
        .filter((_, place) => !BYSETPOS || isPlaceIn(BYSETPOS, place, days.length))
        .map((day) => first.getTime() + day * DAY);
    },
  };
}

/** "1MO,3MO" names the first and the third Monday of a month, "-1FR" its last Friday, "MO" all its Mondays. */
const isOneOf = (named: string, weekday: string, day: number, length: number): boolean =>
  named.split(',').some((entry) => {
    const ordinal = Number(entry.slice(0, -2));
    const nth = ordinal < 0 ? -Math.ceil((length - day) / 7) : Math.floor(day / 7) + 1;
    return entry.endsWith(weekday) && (!ordinal || ordinal === nth);
  });

/** Places count from 1, or back from -1. */
const isPlaceIn = (places: string, index: number, length: number): boolean =>
  places.split(',').some((place) => Number(place) === index + 1 || Number(place) === index - length);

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
