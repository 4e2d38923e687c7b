import { DAY } from './times';
import type { Wall } from './wallTime';

const WEEKDAYS = ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'];

type Rule = Partial<Record<string, string>>;

/** What a repetition rule gives, step by step: day, week, month or year. */
interface Steps {
  at(step: number): {
    /** No time of this step is earlier. */
    begin: Wall;
    /** In their order. Some steps have none. */
    times: Wall[];
  };
  /** How long each step is, where all are alike. */
  length?: number;
  /** All steps have as many times. */
  isEven: boolean;
}

/** Null when the event doesn't repeat. */
export function stepsOf(start: Wall, rule: Rule): Steps | null {
  const { FREQ = '', BYDAY, BYMONTH, BYMONTHDAY, BYSETPOS } = rule;
  const daysOf = DAYS_OF[FREQ];
  if (!daysOf) return null;
  const isNamed = namedBy(start, rule);
  return {
    at(step) {
      const lists = daysOf(start, step, rule);
      const days = lists.flatMap((list) => list.filter((day, place) => isNamed(day, place, list.length)));
      return {
        begin: lists[0]![0]!,
        times: days.filter((_, place) => !BYSETPOS || isPlaceIn(BYSETPOS, place, days.length)),
      };
    },
    length: { DAILY: DAY, WEEKLY: 7 * DAY }[FREQ],
    isEven: !BYMONTH && !BYMONTHDAY && (FREQ === 'WEEKLY' || !BYDAY),
  };
}

/** The days of one step, at the hour of the event; "1MO" is the first Monday of the list in which it stands. */
const DAYS_OF: Partial<Record<string, (start: Wall, step: number, rule: Rule) => Wall[][]>> = {
  DAILY: (start, days) => [[start + days * DAY]],
  WEEKLY(start, weeks, { WKST = 'MO' }) {
    const passed = (new Date(start).getUTCDay() - WEEKDAYS.indexOf(WKST) + 7) % 7;
    return [daysFrom(start + (weeks * 7 - passed) * DAY, 7)];
  },
  MONTHLY: (start, months, rule) => [isPlain(rule) ? [inMonths(start, months)] : daysOfMonth(start, months)],
  YEARLY(start, years, rule) {
    if (isPlain(rule)) return [[inMonths(start, years * 12)]];
    const january = years * 12 - new Date(start).getUTCMonth();
    const months = Array.from({ length: 12 }, (_, month) => daysOfMonth(start, january + month));
    return rule.BYMONTH || rule.BYMONTHDAY ? months : [months.flat()];
  },
};

const isPlain = ({ BYDAY, BYMONTH, BYMONTHDAY }: Rule): boolean => !BYDAY && !BYMONTH && !BYMONTHDAY;

/** Which days a rule names. Where it leaves that to the event, it is the event's own weekday or day of the month. */
function namedBy(start: Wall, rule: Rule): (day: Wall, place: number, length: number) => boolean {
  const { FREQ, BYMONTH } = rule;
  const own = new Date(start);
  // A day or a week has no second Monday.
  const isShort = FREQ === 'DAILY' || FREQ === 'WEEKLY';
  const weekdays = isShort ? rule.BYDAY?.replace(/[-+\d]/g, '') : rule.BYDAY;
  const byDay = weekdays || (FREQ === 'WEEKLY' && WEEKDAYS[own.getUTCDay()]);
  const byMonthDay = rule.BYMONTHDAY || (!isShort && BYMONTH && !byDay && `${own.getUTCDate()}`);
  return (day, place, length) => {
    const date = new Date(day);
    const month = date.getUTCMonth();
    if (BYMONTH && !isPlaceIn(BYMONTH, month, 12)) return false;
    if (byMonthDay && !isPlaceIn(byMonthDay, date.getUTCDate() - 1, lengthOf(date))) return false;
    return !byDay || isOneOf(byDay, WEEKDAYS[date.getUTCDay()]!, place, length);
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

const daysFrom = (first: Wall, length: number): Wall[] =>
  Array.from({ length }, (_, day) => first + day * DAY);

function daysOfMonth(start: Wall, months: number): Wall[] {
  const first = new Date(start);
  first.setUTCMonth(first.getUTCMonth() + months, 1);
  return daysFrom(first.getTime(), lengthOf(first));
}

const lengthOf = (date: Date): number =>
  new Date(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1, 0)).getUTCDate();

/** A day that the month does not have runs over into the next one. */
function inMonths(start: Wall, months: number): Wall {
  const date = new Date(start);
  return date.setUTCMonth(date.getUTCMonth() + months);
}
