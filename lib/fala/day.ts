import { addDays, isValidDate, MONTHS, pad, weekStart, type Day } from '@/lib/format/dates';
import { addMonths, dayIn as dayOf, monthOf, shiftMonth } from '@/lib/format/months';
import { fold } from '@/lib/format/search';
import { nextWeekday, WD_LONG } from '@/lib/format/weekdays';

import { findAll, type Found, type Word } from './sentence';

export interface DayOptions {
  today: Day;
  /** Bookings and reminders look ahead; what was spent or received lies back. */
  ahead: boolean;
  /** Whether "semana que vem" is enough to choose a day. */
  roughly?: boolean;
}

type Parts = (string | undefined)[];
type Rule = [pattern: RegExp, day: (parts: Parts, options: DayOptions) => Day | undefined];

/** The day that a sentence speaks of, as it was said: the calendar may not have it. */
export function dayIn(words: readonly Word[], options: DayOptions): Found<Day> | undefined {
  for (const [pattern, dayOfParts] of options.roughly ? [...RULES, ...ROUGHLY] : RULES) {
    for (const { parts, used } of findAll(words, pattern)) {
      const value = dayOfParts(parts, options);
      if (value) return { value, used };
    }
  }
  return undefined;
}

const LEAD = String.raw`\b(?:(?:d[aeo]|n[ao]|n?ess[ae]|n?est[ae]|pr[ao]|para|para [ao]|ate|ate [ao]) )?`;
const rule = (pattern: string, day: Rule[1]): Rule => [new RegExp(LEAD + pattern, 'g'), day];

const MONTH_NAMES = MONTHS.map(fold);
const MONTH = String.raw`(${MONTH_NAMES.map((name) => `${name.slice(0, 3)}(?:${name.slice(3)})?`).join('|')})`;
const WEEKDAYS = WD_LONG.map(fold);
/** "Seg 10h": a short form may be another word ("ter"), so a time must follow, or nothing. */
const SHORT = String.raw`(?:dom|seg|ter|qua|qui|sex|sab)(?= feira| \d| as |  |$)`;
/** Who is called Domingos may come on any day. */
const SUNDAY = String.raw`domingo(?!s)|(?<=\b[an]?os )domingo`;
const NAME = [SUNDAY, ...WEEKDAYS.slice(1)].join('|');
/** "A segunda parcela" is no day. */
const WEEKDAY = String.raw`(${SHORT}|(?:${NAME})s?(?! (?:parcela|vez|via|aula|sessao|parte)s?\b)|(?:[2-6]a?|[cs]esta)(?= feira))(?: feiras?)?`;
const ON = String.raw`(?:${WEEKDAY} )?(?:dia )?`;

const RULES: Rule[] = [
  rule(String.raw`depois de amanha\b`, (_, { today }) => addDays(today, 2)),
  rule(String.raw`(?:amanha|amnh|amn)\b`, (_, { today }) => addDays(today, 1)),
  rule(String.raw`(?:anteontem|antes de ontem)\b`, (_, { today }) => addDays(today, -2)),
  rule(String.raw`ontem\b`, (_, { today }) => addDays(today, -1)),
  rule(String.raw`(?:hoje|hj)\b`, (_, { today }) => today),
  rule(
    String.raw`(?:daqui|daqui a|dentro de|em) (\d{1,3}|uma?) (dias?|semanas?|mes|meses)\b`,
    (parts, options) => (options.ahead ? later(parts, options.today, 1) : undefined),
  ),
  rule(String.raw`(?:ha|faz) (\d{1,3}|uma?) (dias?|semanas?|mes|meses)\b(?: atras)?`, (parts, { today }) =>
    later(parts, today, -1),
  ),
  rule(String.raw`(\d{1,3}|uma?) (dias?|semanas?|mes|meses) atras\b`, (parts, { today }) =>
    later(parts, today, -1),
  ),
  // "A parcela 3/12" is no day in December.
  rule(
    String.raw`(?<!\b(?:parcela|prestacao) )${ON}(\d{1,2})/(1[0-2]|0?\d)(?:/(?:20)?(\d\d))?\b`,
    ([, day, month, year], options) => dateOf(day, month, options, year),
  ),
  // "Na 25 de março" is a street.
  rule(
    String.raw`${ON}(?<!\b(?:rua|avenida|av|praca|escola|[dn]a) )(\d{1,2}|1o|primeiro) de ${MONTH}(?: de (?:20)(\d\d))?\b(?! reais)`,
    ([, day, month, year], options) => dateOf(day, month, options, year),
  ),
  rule(
    // "Todo dia 8 horas" and "todo dia 8 da manhã" say when, not on which day.
    String.raw`(?:${WEEKDAY} )?dia (\d{1,2}|1o|primeiro)\b(?! (?:h|hs|horas?|da (?:manha|tarde|noite))\b)(?: d[eo] (mes que vem|proximo mes|mes passado|1[0-2]|0?[1-9])\b)?`,
    ([, day, month], options) => {
      if (!month?.includes('mes')) return dateOf(day, month, options);
      const other = shiftMonth(monthOf(options.today), month === 'mes passado' ? -1 : 1);
      return `${other}-${pad(numberOf(day))}`;
    },
  ),
  rule(String.raw`(?:semana que vem|proxima semana) (?:n[ao] )?${WEEKDAY}\b`, ([name], { today }) =>
    inNextWeek(name, today),
  ),
  rule(
    String.raw`(?:proxim[ao] )?${WEEKDAY}\b(?: (que vem|passad[ao]|agora|d[ae] semana que vem|da proxima semana)\b)?`,
    ([name, which = ''], { today, ahead }) => {
      if (/que vem|proxima/.test(which)) return inNextWeek(name, today);
      return nextWeekday(ahead && !which.startsWith('passad') ? today : addDays(today, -8), weekdayOf(name));
    },
  ),
];

const ROUGHLY: Rule[] = [
  rule(String.raw`(?:semana que vem|proxima semana)\b`, (_, { today }) => addDays(weekStart(today), 7)),
  rule(String.raw`(?:mes que vem|proximo mes)\b`, (_, { today }) => `${shiftMonth(monthOf(today), 1)}-01`),
  rule(String.raw`(?:fim|final) do mes\b`, (_, { today }) => dayOf(monthOf(today), 31)),
  rule(String.raw`(?:fim|final) de semana\b`, (_, { today }) => nextWeekday(addDays(today, -1), 6)),
  rule(String.raw`semana passada\b`, (_, { today }) => addDays(today, -7)),
  rule(String.raw`mes passado\b`, (_, { today }) => addMonths(today, -1)),
];

function later([count = '', unit = '']: Parts, today: Day, way: 1 | -1): Day {
  const number = way * (Number(count) || 1);
  return unit.startsWith('mes')
    ? addMonths(today, number)
    : addDays(today, number * (unit.startsWith('s') ? 7 : 1));
}

const numberOf = (day = ''): number => (/^(1o|primeiro)$/.test(day) ? 1 : Number(day));

/** "Sexta-feira" is often heard as a basket. */
const weekdayOf = (name = ''): number =>
  /\d/.test(name)
    ? Number(name[0]) - 1
    : WEEKDAYS.findIndex((weekday) => weekday.startsWith(name.replace(/^[cs]esta/, 'sexta').slice(0, 3)));

/** Weeks begin on Monday: said on a Friday, "sábado que vem" is in eight days. */
const inNextWeek = (name: string | undefined, today: Day): Day =>
  addDays(weekStart(today), 7 + ((weekdayOf(name) + 6) % 7));

/** The nearest one that the calendar has: a 31st may be a month away, a 29 February up to eight years. */
function dateOf(
  day: string | undefined,
  month: string | undefined,
  { today, ahead }: DayOptions,
  year?: string,
): Day {
  const number =
    month && (Number(month) || MONTH_NAMES.findIndex((name) => name.startsWith(month.slice(0, 3))) + 1);
  const first = number ? `${year ? `20${year}` : today.slice(0, 4)}-${pad(number)}` : monthOf(today);
  const at = (when: string): Day => `${when}-${pad(numberOf(day))}`;
  if (year) return at(first);
  const step = (number ? 12 : 1) * (ahead ? 1 : -1);
  for (let tries = 0; tries <= 8; tries += 1) {
    const found = at(shiftMonth(first, tries * step));
    if (isValidDate(found) && (ahead ? found >= today : found <= today)) return found;
  }
  return at(first);
}
