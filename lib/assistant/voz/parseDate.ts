import { addDays, isValidDate, MONTHS, pad, type Day } from '@/lib/format/dates';
import { monthOf, shiftMonth } from '@/lib/format/months';
import { fold } from '@/lib/format/search';
import { nextWeekday, WD_LONG } from '@/lib/format/weekdays';

const MONTH_NAMES = MONTHS.map(fold);
const WEEKDAYS = WD_LONG.map(fold);

const DAY = String.raw`(\d{1,2}|primeiro)`;
const MONTH = String.raw`(\d{1,2}|${MONTH_NAMES.join('|')})`;
/** "dia 3", "dia 3/2", "3 de março" */
const DATE = new RegExp(String.raw`\b(?:dia )?${DAY} ?(?:/|de) ?${MONTH}\b|\bdia ${DAY}\b`);

/** The coming day that a sentence names, in the words of `spokenText`. */
export function parseDate(text: string, today: Day): Day | undefined {
  if (/\bdepois de amanha\b/.test(text)) return addDays(today, 2);
  if (/\bamanha\b/.test(text)) return addDays(today, 1);
  if (/\bhoje\b/.test(text)) return today;
  return dateIn(text, today) ?? weekdayIn(text, today);
}

function dateIn(text: string, today: Day): Day | undefined {
  const [, day, month, dayAlone = day] = DATE.exec(text) ?? [];
  if (!dayAlone) return undefined;
  const date = pad(dayAlone === 'primeiro' ? 1 : Number(dayAlone));
  const number = month && (MONTH_NAMES.indexOf(month) + 1 || Number(month));
  let at = number ? `${today.slice(0, 4)}-${pad(number)}` : monthOf(today);
  // The next one that the calendar has: a 31st may be a month away, a 29 February up to eight years.
  for (let tries = 0; tries <= 8; tries += 1) {
    const found = `${at}-${date}`;
    if (found >= today && isValidDate(found)) return found;
    at = shiftMonth(at, number ? 12 : 1);
  }
  return undefined;
}

function weekdayIn(text: string, today: Day): Day | undefined {
  const said = WEEKDAYS.findIndex((name) => new RegExp(String.raw`\b${name}\b`).test(text));
  return said < 0 ? undefined : nextWeekday(today, said);
}
