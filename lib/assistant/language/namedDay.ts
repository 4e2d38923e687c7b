/*
 * Reads one day from a question: a day number, with or without its month, or else a weekday.
 * `ahead` decides which way to look when several dates would fit. The patterns expect a blank on
 * both sides of a word, so the text must begin and end with one.
 */
import { MONTH_WORDS } from '@/lib/fala/words/lists';
import { norm } from '@/lib/fala/words/norm';
import { addDays, fmtShort, isValidDate, pad, type Day } from '@/lib/format/dates';
import { monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { nextWeekday, WD_LONG, weekdayName } from '@/lib/format/weekdays';

import type { QueryPeriod } from '../records';

export const oneDay = (day: Day, label: string, key: string): QueryPeriod => ({
  from: day,
  to: day,
  label,
  key,
});

/** "Sexta", "dia 24" or "dia 24 de dezembro": the next one for what is still to come, or else the last. */
export function namedDay(text: string, today: Day, ahead: boolean): QueryPeriod | null {
  const [, number, month = ''] = / dia (\d{1,2})(?: de ([a-z]+))? /.exec(text) ?? [];
  if (number) {
    // A word after "de" that is no month, as in "dia 5 de manhã", is ignored, and the number alone
    // decides the month.
    const near = MONTH_WORDS.includes(month)
      ? nearestMonth(MONTH_WORDS.indexOf(month), monthOf(today), ahead)
      : monthWith(number, today, ahead);
    const day = `${near}-${pad(Number(number))}`;
    // A date that does not exist, such as 31 de fevereiro, gives null, and no weekday is tried
    // after it.
    return isValidDate(day) ? oneDay(day, `no dia ${fmtShort(day)}`, 'dia') : null;
  }
  const weekday = WEEKDAYS.findIndex((name) => text.includes(` ${name} `));
  if (weekday < 0) return null;
  // Looking back uses the same forward search, begun eight days ago.
  const day = nextWeekday(ahead ? today : addDays(today, -8), weekday);
  // Weekdays 0 and 6, "domingo" and "sábado", are masculine and take "no".
  return oneDay(day, `${weekday % 6 ? 'na' : 'no'} ${weekdayName(day)}`, 'dia');
}

/** The month of that name, counted from 0. */
export function nearestMonth(number: number, month: Month, ahead: boolean): Month {
  const inYear = shiftMonth(`${month.slice(0, 4)}-01`, number);
  if (ahead) return inYear >= month ? inYear : shiftMonth(inYear, 12);
  return inYear <= month ? inYear : shiftMonth(inYear, -12);
}

const WEEKDAYS = WD_LONG.map(norm);

function monthWith(number: string, today: Day, ahead: boolean): Month {
  const thisMonth = monthOf(today);
  // The padded day makes comparing texts the same as comparing dates. On 18 March, "dia 20"
  // looking back is still to come this month, so February is taken.
  const day = `${thisMonth}-${pad(Number(number))}`;
  if (ahead) return day >= today ? thisMonth : shiftMonth(thisMonth, 1);
  return day <= today ? thisMonth : shiftMonth(thisMonth, -1);
}
