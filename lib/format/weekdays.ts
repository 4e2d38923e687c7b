import { parse, type Day } from './dates';

/** From 0 for Sunday on, as `getDay` counts. */
export const WD_LONG = ['Domingo', 'Segunda', 'Terça', 'Quarta', 'Quinta', 'Sexta', 'Sábado'];

/** As people say it: segunda, for segunda-feira. */
export const weekdayName = (day: Day): string => WD_LONG[parse(day).getDay()]!.toLowerCase();
