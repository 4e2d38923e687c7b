import { isValidTime, type Time } from '@/lib/format/dates';
import type { WorkingHours } from '@/lib/perfil/records';

export type Period = [start: Time, end: Time];

/** What a day opens with. */
export const WHOLE_DAY: Period[] = [['09:00', '18:00']];

/** What is wrong, by weekday; empty when the hours can be used. */
export function validateHours(hours: WorkingHours): Record<string, string> {
  const errors = Object.entries(hours).map(([weekday, periods]) => [weekday, errorIn(periods)]);
  return Object.fromEntries(errors.filter(([, error]) => error));
}

function errorIn(periods: Period[]): string | null {
  if (!periods.flat().every(isValidTime)) return 'Use o formato 09:00.';
  if (periods.some(([start, end]) => start >= end)) return 'O início deve ser antes do fim.';
  const [first, second] = periods;
  const overlap = first && second && first[0] < second[1] && second[0] < first[1];
  return overlap ? 'Os períodos se sobrepõem.' : null;
}

/** Takes lunch out of a day. */
export const withBreak = ([start, end]: Period): Period[] => [
  [start, '12:00'],
  ['13:00', end > '13:00' ? end : '18:00'],
];

export const withoutBreak = ([[start], [, end]]: [Period, Period]): Period[] => [[start, end]];
