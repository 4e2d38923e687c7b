import { addDays, parse, type Day } from '@/lib/format/dates';

/** The days on which people buy presents, or treat themselves, by their names. */
export const specialDates = (year: number): Map<Day, string> =>
  new Map([
    [`${year}-01-01`, 'Ano Novo'],
    [`${year}-03-08`, 'Dia da Mulher'],
    [`${year}-03-15`, 'Dia do Consumidor'],
    [`${year}-06-12`, 'Dia dos Namorados'],
    [`${year}-09-15`, 'Dia do Cliente'],
    [`${year}-10-12`, 'Dia das Crianças'],
    [`${year}-12-24`, 'Véspera de Natal'],
    [`${year}-12-31`, 'Réveillon'],
    [nth(2, SUNDAY, `${year}-05-01`), 'Dia das Mães'],
    [nth(2, SUNDAY, `${year}-08-01`), 'Dia dos Pais'],
    // The day after Thanksgiving, which is not always the fourth Friday.
    [addDays(nth(4, THURSDAY, `${year}-11-01`), 1), 'Black Friday'],
  ]);

const SUNDAY = 0;
const THURSDAY = 4;

/** The second Sunday, the fourth Thursday … of the month that begins on a day. */
const nth = (count: number, weekday: number, first: Day): Day =>
  addDays(first, ((weekday - parse(first).getDay() + 7) % 7) + 7 * (count - 1));
