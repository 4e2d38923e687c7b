import { isValidTime, type Time } from '@/lib/format/dates';
import type { WorkingHours } from '@/lib/perfil/records';

export type Period = [start: Time, end: Time];

/** What a day opens with. */
export const WHOLE_DAY: Period[] = [['09:00', '18:00']];

/** What is wrong, by weekday; empty when the hours can be used. */
export function validateHours(hours: WorkingHours): Record<string, string> {
  const wrong = Object.entries(hours).map(([weekday, periods]) => [weekday, wrongTime(periods)?.error]);
  return Object.fromEntries(wrong.filter(([, error]) => error));
}

/** The time to mend on a day, counted from its first. */
export function wrongTime(periods: Period[]): { at: number; error: string } | undefined {
  const [first, second] = periods;
  const overlap = first && second && first[0] < second[1] && second[0] < first[1];
  return [
    { at: periods.flat().findIndex((time) => !isValidTime(time)), error: 'Use o formato 09:00.' },
    { at: 2 * periods.findIndex(([start, end]) => start >= end), error: 'O início deve ser antes do fim.' },
    { at: overlap ? 2 : -1, error: 'Os períodos se sobrepõem.' },
  ].find(({ at }) => at >= 0);
}

/** Takes lunch out of a day. */
export const withBreak = ([start, end]: Period): Period[] => [
  [start, '12:00'],
  ['13:00', end > '13:00' ? end : '18:00'],
];

export const withoutBreak = ([[start], [, end]]: [Period, Period]): Period[] => [[start, end]];
