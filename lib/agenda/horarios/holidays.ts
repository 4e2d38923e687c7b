import { compare } from '@/lib/format/compare';
import { addDays, pad, type Day } from '@/lib/format/dates';
import type { TimeOffPeriod } from '@/lib/perfil/records';

interface Holiday {
  date: Day;
  name: string;
}

const FIXED: [monthAndDay: string, name: string][] = [
  ['01-01', 'Confraternização Universal'],
  ['04-21', 'Tiradentes'],
  ['05-01', 'Dia do Trabalho'],
  ['09-07', 'Independência'],
  ['10-12', 'Nossa Senhora Aparecida'],
  ['11-02', 'Finados'],
  ['11-15', 'Proclamação da República'],
  ['11-20', 'Consciência Negra'],
  ['12-25', 'Natal'],
];

/** Those that move with Easter, in days from its Sunday. */
const MOVABLE: [days: number, name: string][] = [
  [-48, 'Carnaval'],
  [-47, 'Carnaval'],
  [-2, 'Sexta-feira Santa'],
  [60, 'Corpus Christi'],
];

export function nationalHolidays(year: number): Holiday[] {
  const sunday = easter(year);
  return [
    ...FIXED.map(([day, name]) => ({ date: `${year}-${day}`, name })),
    ...MOVABLE.map(([days, name]) => ({ date: addDays(sunday, days), name })),
  ].sort((a, b) => compare(a.date, b.date));
}

/** The holidays of this year and the next that are still to come and block no day yet. */
export function missingHolidays(timeOff: readonly TimeOffPeriod[], today: Day): Holiday[] {
  const year = Number(today.slice(0, 4));
  return [...nationalHolidays(year), ...nationalHolidays(year + 1)].filter(
    ({ date }) => date >= today && !timeOff.some(({ start }) => start === date),
  );
}

/** Easter Sunday, by the rule of Meeus, Jones and Butcher. */
export function easter(year: number): Day {
  const [a, b, c] = [year % 19, Math.floor(year / 100), year % 100];
  const [d, e] = [Math.floor(b / 4), b % 4];
  const g = Math.floor((b - Math.floor((b + 8) / 25) + 1) / 3);
  const h = (19 * a + b - d - g + 15) % 30;
  const l = (32 + 2 * e + 2 * Math.floor(c / 4) - h - (c % 4)) % 7;
  const m = Math.floor((a + 11 * h + 22 * l) / 451);
  const days = h + l - 7 * m + 114;
  return `${year}-${pad(Math.floor(days / 31))}-${pad((days % 31) + 1)}`;
}
