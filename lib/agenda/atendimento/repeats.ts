import { addDays, type Day } from '@/lib/format/dates';
import { addMonths } from '@/lib/format/months';

export type Repeat = 'nao' | 'semanal' | 'quinzenal' | 'mensal';

export const REPEATS: [repeat: Repeat, label: string][] = [
  ['nao', 'Não repetir'],
  ['semanal', 'Semanal'],
  ['quinzenal', 'Quinzenal'],
  ['mensal', 'Mensal'],
];

export const MOST_VISITS = 12;

/** How many visits a typed number stands for, the first one included. */
export const visitCount = (typed: string): number =>
  Math.min(MOST_VISITS, Math.max(1, parseInt(typed, 10) || 1));

/** The days of a series. One that begins on the 31st takes the last day of shorter months. */
export function repeatDays(first: Day, repeat: Repeat, count: number): Day[] {
  const after: Record<Repeat, (visits: number) => Day> = {
    nao: () => first,
    semanal: (visits) => addDays(first, 7 * visits),
    quinzenal: (visits) => addDays(first, 14 * visits),
    mensal: (visits) => addMonths(first, visits),
  };
  return Array.from({ length: repeat === 'nao' ? 1 : count }, (_, visits) => after[repeat](visits));
}
