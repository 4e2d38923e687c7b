import { pad } from '@/lib/format/dates';

import { normBirthday, type DayMonth } from '../birthday';

/** Reads a birthday as tables have it: 15/03/1990, 15.3.90, 15/03, 1990-03-15, --03-15. Null when it is none. */
export function birthdayIn(cell: string): DayMonth | null {
  const text = cell.trim();
  const [, day, month, year] = /^(\d\d?)[/.-](\d\d?)(?:[/.-](\d{2,4}))?$/.exec(text) ?? [];
  if (!day) return normBirthday(text.replace(/^(\d{4}-\d\d-\d\d).*/, '$1'));
  if (!inRange(day, 31) || !inRange(month, 12)) return null;
  return normBirthday(
    [year && wholeYear(year), pad(Number(month)), pad(Number(day))].filter(Boolean).join('-'),
  );
}

const inRange = (text: string | undefined, most: number): boolean =>
  Number(text) >= 1 && Number(text) <= most;

/** Nobody is born in a year to come: 90 is 1990, 25 is 2025. */
const wholeYear = (year: string): string =>
  year.length > 2 ? year.padStart(4, '0') : `${Number(year) > 30 ? 19 : 20}${year}`;
