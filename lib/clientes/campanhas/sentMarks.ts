import { fieldsOf, readJson } from '@/lib/format/json';

/** When the last campaign message went to whom, in ms: by client, or by the date that was celebrated. */
export type SentMarks = Readonly<Partial<Record<string, number>>>;

const THIRTY_DAYS = 30 * 24 * 60 * 60_000;

export const isRecent = (marks: SentMarks, key: string, now: number): boolean =>
  now - (marks[key] ?? -Infinity) < THIRTY_DAYS;

export const readMarks = (stored: string | null): SentMarks => fieldsOf(readJson(stored)) as SentMarks;
