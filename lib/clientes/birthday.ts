import { isoToBr, isValidDate, today, type Day } from '@/lib/format/dates';
import { dayIn } from '@/lib/format/months';

/** A birthday, or another date that matters to a client: MM-DD, or AAAA-MM-DD when the year is known. */
export type DayMonth = string;

/** Of a birthday. */
const FIRST_YEAR = '1900';

/** Reads a typed birthday. Empty when none was typed, null when there is no such day in the past. */
export function parseBirthday(text: string, day: Day = today()): DayMonth | null {
  if (!text.trim()) return '';
  const date = typed(text);
  if (!date) return null;
  if (date.length === 5) return validDate(date) ? date : null;
  return isValidDate(date) && date >= FIRST_YEAR && date <= day ? date : null;
}

/** Reads a typed date, of any year. */
export function parseDayMonth(text: string): DayMonth | null {
  const date = typed(text);
  return date && validDate(date) ? date : null;
}

/** What a field shows while a date is typed. A keypad of numbers has no "/", so it comes by itself. */
export function maskDayMonth(text: string): string {
  return text
    .replace(/[^\d/]/g, '')
    .replace(/^(\d\d)(?=\d)/, '$1/')
    .replace(/^(\d\d?\/\d\d)(?=\d)/, '$1/');
}

/** 29 February is a birthday like any other. */
export function validDate(date: DayMonth): boolean {
  return /^(\d{4}-)?\d\d-\d\d$/.test(date) && isValidDate(`2024-${date.slice(-5)}`);
}

/** 05/03 or 05/03/1990 */
export const formatDayMonth = (date: DayMonth): string => isoToBr(date);
export const formatBirthday = (birthday?: DayMonth | null): string => formatDayMonth(birthday ?? '');

/** The next time the date comes round, today included. Without a 29 February it falls on the 28th. */
export function nextBirthday(date: DayMonth, today: Day): Day {
  const [month = '', day = ''] = date.split('-').slice(-2);
  const inYear = (year: number): Day => dayIn(`${year}-${month}`, Number(day));
  const year = Number(today.slice(0, 4));
  return inYear(year) >= today ? inYear(year) : inYear(year + 1);
}

/** Reads a birthday as address books write it: 1990-03-05, 19900305, --0305. */
export function normBirthday(text?: string | null): DayMonth | null {
  const [, year, month, day] = /^(?:--)?(\d{4})?-?(\d\d)-?(\d\d)$/.exec(text?.trim() ?? '') ?? [];
  if (!month || !day) return null;
  // Some write 1604 or 0000 for a year they don't know.
  return year && year >= FIRST_YEAR ? `${year}-${month}-${day}` : `${month}-${day}`;
}

function typed(text: string): DayMonth | null {
  const [, day, month, year] = /^(\d\d?)\/(\d\d?)(?:\/(\d{4}))?$/.exec(text.trim()) ?? [];
  if (!day || !month) return null;
  return `${year ? `${year}-` : ''}${month.padStart(2, '0')}-${day.padStart(2, '0')}`;
}
