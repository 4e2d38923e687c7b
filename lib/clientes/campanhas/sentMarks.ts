/** When the last campaign message went to whom, in ms: by client, or by the date that was celebrated. */
export type SentMarks = Readonly<Partial<Record<string, number>>>;

const THIRTY_DAYS = 30 * 24 * 60 * 60_000;

export const isRecent = (marks: SentMarks, key: string, now: number): boolean =>
  now - (marks[key] ?? -Infinity) < THIRTY_DAYS;

export function readMarks(stored: string | null): SentMarks {
  try {
    const marks: unknown = JSON.parse(stored ?? '{}');
    return typeof marks === 'object' && marks !== null && !Array.isArray(marks) ? (marks as SentMarks) : {};
  } catch {
    return {};
  }
}
