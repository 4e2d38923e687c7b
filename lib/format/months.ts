import { iso, MONTHS, pad, type Day } from './dates';

/** AAAA-MM. Months compare as text, and a day lies in the month that it begins with. */
export type Month = string;

export const monthOf = (day: Day): Month => day.slice(0, 7);

export const dayOfMonth = (day: Day): number => Number(day.slice(8));

/** Março */
export const monthName = (month: Month): string => MONTHS[Number(month.slice(5)) - 1]!;

/** março/2025 */
export const monthLabel = (month: Month): string => `${monthName(month).toLowerCase()}/${month.slice(0, 4)}`;

/** mar/2025 */
export const monthShort = (month: Month): string =>
  `${monthName(month).slice(0, 3).toLowerCase()}/${month.slice(0, 4)}`;

/** Março 2025 */
export const monthCaption = (month: Month): string => `${monthName(month)} ${month.slice(0, 4)}`;

export function shiftMonth(month: Month, by: number): Month {
  const [year = 0, number = 1] = month.split('-').map(Number);
  const months = year * 12 + number - 1 + by;
  return `${Math.floor(months / 12)}-${pad((months % 12) + 1)}`;
}

/** The same day so many months later, or the last one of a shorter month. */
export const addMonths = (day: Day, months: number): Day =>
  dayIn(shiftMonth(monthOf(day), months), dayOfMonth(day));

/** That day of a month, or the last one when the month is shorter. */
export function dayIn(month: Month, day: number): Day {
  const [year = 0, number = 1] = month.split('-').map(Number);
  return ymd(year, number - 1, day);
}

/** The month counts from 0 and may lie outside the year: 12 is the next January. A shorter month gives its last day. */
export function ymd(year: number, month: number, day: number): Day {
  const last = new Date(year, month + 1, 0);
  last.setDate(Math.min(day, last.getDate()));
  return iso(last);
}
