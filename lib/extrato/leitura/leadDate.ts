import { MONTHS_SHORT, type Day } from '@/lib/format/dates';

import { anyDate, norm } from './text';

export interface LeadDate {
  date: Day;
  /** The year was there too. */
  full: boolean;
  /** How much of the text it takes. */
  len: number;
}

/** The date that a line begins with: 15/01/2027, 15/01, 15 jan, 15/jan, "15 de janeiro de 2027". */
export function leadDate(text: string, year: number): LeadDate | null {
  const line = text.trim();
  if (!/^\d/.test(line)) return null;
  const whole = /^\d\d?[/.-]\d\d?[/.-](?:\d{4}|\d\d)\b/.exec(line)?.[0];
  if (whole && anyDate(whole)) return { date: anyDate(whole), len: whole.length, full: true };

  const short = /^\d\d?\/(?:0?[1-9]|1[0-2])(?![/\d])/.exec(line)?.[0];
  const words = IN_WORDS.exec(norm(line));
  const found = short ?? words?.[0];
  if (!found) return null;
  const full = !short && !!words?.[1];
  const inBlanks = short ? found : found.replace(/ ?\/ ?/, ' ');
  const date = anyDate(full ? inBlanks : inBlanks + (short ? '/' : ' ') + year);
  return date ? { date, len: found.length, full } : null;
}

/** Whether a text begins with a date, of whatever year: 29/02 is one too. */
export const isDated = (text = ''): boolean => leadDate(text, 2000) !== null;

/** Reads such dates. Without a year, a date is the latest one that lies not behind `last`. */
export function datesUntil(last: Day): (text: string) => LeadDate | null {
  const year = Number(last.slice(0, 4));
  return (text) => {
    const found = leadDate(text, year);
    // 29/02 is no day of most years.
    return found && (found.full || found.date <= last) ? found : leadDate(text, year - 1);
  };
}

const BEFORE_MONTH = String.raw`(?:(?: de)? | ?/ ?)`;
const YEAR = String.raw`(?:,?(?: de)? (\d{4})\b)?`;
const IN_WORDS = new RegExp(String.raw`^\d\d?${BEFORE_MONTH}(?:${MONTHS_SHORT.join('|')})[a-z]*\.?${YEAR}`);
