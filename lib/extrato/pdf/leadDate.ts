import type { Day } from '@/lib/format/dates';

import { anyDate, norm } from '../leitura/text';

export interface LeadDate {
  date: Day;
  /** The year was there too. */
  isFull: boolean;
  /** How much of the text it takes. */
  length: number;
}

/** The date that a line begins with: 15/01/2027, 15/01, 15 jan, "15 de janeiro de 2027". */
export function leadDate(text: string, year: number): LeadDate | null {
  const line = text.trim();
  const full = /^\d\d?[/.-]\d\d?[/.-](?:\d{4}|\d\d)\b/.exec(line)?.[0];
  if (full && anyDate(full)) return { date: anyDate(full), isFull: true, length: full.length };

  const short = /^\d\d?\/(?:0?[1-9]|1[0-2])(?![/\d])/.exec(line)?.[0];
  const words = IN_WORDS.exec(norm(line));
  const found = short ?? words?.[0];
  if (!found) return null;
  const isFull = !short && !!words?.[1];
  const date = anyDate(isFull ? found : found + (short ? '/' : ' ') + year);
  return date ? { date, isFull, length: found.length } : null;
}

const IN_WORDS =
  /^\d\d?(?: de)? (?:jan|fev|mar|abr|mai|jun|jul|ago|set|out|nov|dez)[a-z]*\.?(?:,?(?: de)? (\d{4})\b)?/;
