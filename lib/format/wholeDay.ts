/*
 * Spells a day out in Portuguese; `WEEKDAYS` must begin with Sunday, because `getDay` counts from
 * 0 there.
 */
import { MONTHS, parse, type Day } from './dates';

const WEEKDAYS = [
  'domingo',
  'segunda-feira',
  'terça-feira',
  'quarta-feira',
  'quinta-feira',
  'sexta-feira',
  'sábado',
];

/** quinta-feira, 17 de dezembro */
export function wholeDay(day: Day): string {
  const date = parse(day);
  return `${WEEKDAYS[date.getDay()]}, ${date.getDate()} de ${MONTHS[date.getMonth()]!.toLowerCase()}`;
}
