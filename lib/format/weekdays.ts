import { addDays, parse, type Day } from './dates';

/** From 0 for Sunday on, as `getDay` counts. */
export const WD_LONG = ['Domingo', 'Segunda', 'Terça', 'Quarta', 'Quinta', 'Sexta', 'Sábado'];

/** As people say it: segunda, for segunda-feira. */
export const weekdayName = (day: Day): string => WD_LONG[parse(day).getDay()]!.toLowerCase();

/** The next day of that name after a day: said on a Friday, "sexta" is in a week. */
export const nextWeekday = (day: Day, weekday: number): Day =>
  addDays(day, ((weekday - parse(day).getDay() + 6) % 7) + 1);
