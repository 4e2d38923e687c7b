import { excelSerialToIso } from '@/lib/extrato/leitura/serialDay';
import type { DateOrder } from '@/lib/format/dateOrder';
import { MONTHS_SHORT, pad } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';

import { normBirthday, type DayMonth } from '../birthday';

/**
 * Reads a birthday as tables and address books have it: 15/03/1990, 15.3.90, 15/mar, 15 de março, 1990-03-15, --03-15, also
 * with a time or an age behind it. Null when it is none.
 */
export function birthdayIn(cell: string, order: DateOrder = 'dmy'): DayMonth | null {
  const text = fold(cell)
    .replace(/(t\d| +\d\d?:| *\().*$/, '')
    .trim();
  if (/^(19|20)\d\d$/.test(text)) return null;
  if (/^\d{5}$/.test(text)) return normBirthday(excelSerialToIso(Number(text)));
  const [, first, second = '', year] = DATE.exec(text) ?? WITHOUT_BARS.exec(text) ?? [];
  if (!first) return normBirthday(text);
  const [day, month] = order === 'mdy' && /\d/.test(second) ? [second, first] : [first, second];
  const named = MONTHS_SHORT.indexOf(month.slice(0, 3)) + 1;
  if (!inRange(day, 31) || !inRange(named || month, 12)) return null;
  return normBirthday(
    [year && wholeYear(year), pad(named || Number(month)), pad(Number(day))].filter(Boolean).join('-'),
  );
}

const BETWEEN = String.raw`(?:[/.-]| de | )`;
const DATE = new RegExp(String.raw`^(\d\d?)${BETWEEN}(\d\d?|[a-z]{3,9})\.?(?:${BETWEEN}(\d{2,4}))?$`);

const WITHOUT_BARS = /^(\d\d)(\d\d)((?:19|20)\d\d)$/;

const inRange = (value: string | number, most: number): boolean =>
  Number(value) >= 1 && Number(value) <= most;

/** Nobody is born in a year to come: 90 is 1990, 25 is 2025. */
const wholeYear = (year: string): string =>
  year.length > 2 ? year.padStart(4, '0') : `${Number(year) > 30 ? 19 : 20}${year}`;
