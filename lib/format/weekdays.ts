import { parse, type Day } from './dates';

const NAMES = ['domingo', 'segunda', 'terça', 'quarta', 'quinta', 'sexta', 'sábado'];

/** As people say it: segunda, for segunda-feira. */
export const weekdayName = (day: Day): string => NAMES[parse(day).getDay()]!;
