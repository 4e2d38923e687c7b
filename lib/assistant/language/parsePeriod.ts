/*
 * Turns a question into a range of days, both ends included, with a label for the answer and a key
 * for the kind of period. The readings are tried from the narrowest to the widest and the first
 * that fits wins: counted spans, a single day, a weekend, fixed phrases, months, years and at last
 * the usual period. Concepts from `c` tell whether to look ahead or back, while the patterns read
 * the mended text in `s`.
 */
import { dayIn } from '@/lib/fala/day';
import { bareText, wordsOf, type Word } from '@/lib/fala/sentence';
import { MONTH_WORDS } from '@/lib/fala/words/lists';
import { norm } from '@/lib/fala/words/norm';
import { addDays, diffDays, fmtShort, parse, weekStart, type Day } from '@/lib/format/dates';
import { addMonths, monthName, dayIn as dayOf, monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { WD_LONG, weekdayName } from '@/lib/format/weekdays';

import type { AssistantQuery, QueryPeriod } from '../records';

/** The days that a question is about. One that names none is about this month until today, or about today alone. */
export function parsePeriod(
  { c, s }: Pick<AssistantQuery, 'c' | 's'>,
  today: Day,
  usual: 'mes' | 'hoje' = 'mes',
): QueryPeriod {
  // "Tenho cliente segunda?" asks for the next one.
  const ahead = usual === 'hoje' ? !looksBack(c) : looksAhead(c);
  const words = wordsOf(s);
  const some = someDays(bareText(words), today);
  if (some) return some;
  const day = dayIn(words, { today, ahead });
  // Today is held back until nothing wider fits, so it does not hide a week or month named beside
  // it. Another day wins at once: "ontem ou na semana" is yesterday.
  if (day && day.value !== today) return oneDay(day.value, today, day.used);
  if (WEEKEND.test(s)) return weekend(s, today, looksBack(c));
  for (const [words, periodOf] of PERIODS) if (words.test(s)) return periodOf(today);
  const [year] = /\b20[1-4]\d\b/.exec(s) ?? [];
  const named = MONTH_WORDS.findIndex((name) => ` ${s} `.includes(` ${name} `));
  if (named >= 0) {
    // A year in the question settles the month; without one, the tense picks the nearest.
    // "Dezembro de 2024" gives 2024-12 whatever the direction.
    const meant = year ? shiftMonth(`${year}-01`, named) : nearestMonth(named, monthOf(today), ahead);
    return wholeMonth(meant, inMonth(meant) + (year ? ` de ${year}` : ''), `m${meant}`);
  }
  if (year) return wholeYear(year, today);
  if (day || (usual === 'hoje' && !/\bmes\b/.test(s))) return oneDay(today, today);
  return { from: `${monthOf(today)}-01`, to: today, label: 'neste mês', key: 'mes' };
}

/**
 * "Nos" without "últimos" or "próximos" counts as looking back.
 */
const SOME = /\b(ultim[oa]s?|proxim[oa]s?|nos) (\d{1,3}) (dia|semana|mes)/;
const UNITS: Record<string, string> = { dia: 'dias', semana: 'semanas', mes: 'meses' };

/** "Nos últimos 3 meses", "nos próximos 15 dias"; and "na última semana", which is no "semana passada". */
function someDays(said: string, today: Day): QueryPeriod | undefined {
  // Two phrases without a number are given one first: "última semana" becomes 7 days, and so does
  // a bare "últimos dias" or "próximos dias". "Últimos 3 dias" is left alone, since the number
  // stands between the words.
  const [, which = '', count = '', unit = ''] =
    SOME.exec(
      said
        .replace(/\bultima semana\b/, 'ultimos 7 dias')
        .replace(/(?<=(?:ultim|proxim)os) dias\b/, ' 7 dias'),
    ) ?? [];
  // No match and a count of 0 both end here, and the caller tries its other readings.
  if (!Number(count)) return undefined;
  const isNext = which.startsWith('proxim');
  const way = Number(count) * (isNext ? 1 : -1);
  const end = unit === 'mes' ? addMonths(today, way) : addDays(today, unit === 'dia' ? way : way * 7);
  // Today is part of a span that looks back: 7 days before 18 March is the 11th, and the added day
  // makes it 12 to 18. A span ahead begins today and goes the full count beyond it.
  const days = isNext ? { from: today, to: end } : { from: addDays(end, 1), to: today };
  return { ...days, label: `nos ${isNext ? 'próximos' : 'últimos'} ${count} ${UNITS[unit]}`, key: 'ndias' };
}

const WEEKEND = /\b(fim|final) de semana\b|\bfds\b/;

/** On a Saturday, "o fim de semana" is this one. */
function weekend(said: string, today: Day, back: boolean): QueryPeriod {
  const saturday = addDays(weekStart(today), 5);
  // From Saturday on, only an explicit word leaves the current weekend. Before that, a past tense
  // alone means the last one, and otherwise the coming one is meant.
  const isOther = today >= saturday ? /que vem|proxim|passad|ultim|anterior/.test(said) : back;
  const [days, which] = !isOther ? [0, ''] : back ? [-7, 'último '] : [7, 'próximo '];
  const from = addDays(saturday, days);
  return { from, to: addDays(from, 1), label: `no ${which}fim de semana`, key: 'fds' };
}

/**
 * The order matters, as the first pattern that fits is used: the bare "semana" and "ano" would
 * also match the phrases above them.
 */
const PERIODS: [words: RegExp, periodOf: (today: Day) => QueryPeriod][] = [
  [/\bsemana (passada|anterior)\b/, (today) => week(today, -7, 'na semana passada', 'semana-1')],
  [/\bproxima semana\b|\bsemana que vem\b/, (today) => week(today, 7, 'na próxima semana', 'semana+1')],
  [/\bsemana\b/, (today) => week(today, 0, 'nesta semana', 'semana')],
  [
    /\bmes (passado|anterior)\b|\bultimo mes\b/,
    (today) => {
      const last = shiftMonth(monthOf(today), -1);
      return wholeMonth(last, inMonth(last), 'mes-1');
    },
  ],
  [
    /\bproximo mes\b|\bmes que vem\b/,
    (today) => wholeMonth(shiftMonth(monthOf(today), 1), 'no próximo mês', 'mes+1'),
  ],
  [
    /\bano (passado|anterior)\b/,
    (today) => {
      return wholeYear(String(Number(today.slice(0, 4)) - 1), today);
    },
  ],
  [/\bano\b/, (today) => ({ from: `${today.slice(0, 4)}-01-01`, to: today, label: 'neste ano', key: 'ano' })],
];

/**
 * The current year ends today and shares its key with "este ano"; other years run to 31 December.
 */
const wholeYear = (year: string, today: Day): QueryPeriod => {
  const isThis = today.startsWith(year);
  return {
    from: `${year}-01-01`,
    to: isThis ? today : `${year}-12-31`,
    label: `em ${year}`,
    key: isThis ? 'ano' : `a${year}`,
  };
};

/** Named as it was asked for: "ontem", "na sexta" or "no dia 24/12". */
function oneDay(day: Day, today: Day, said: readonly Word[] = []): QueryPeriod {
  // The difference is negative for past days, and as a key it becomes a text such as "-1". Days
  // further off find nothing and go on to the labels below.
  const near = NEAR[diffDays(day, today)];
  if (near) return { from: day, to: day, ...near };
  // The weekday is named only if the question named it; a day found by its number is answered with
  // its date.
  const isNamed = said.some(({ bare }) => WEEKDAYS.includes(bare));
  const label = isNamed
    ? `${parse(day).getDay() % 6 ? 'na' : 'no'} ${weekdayName(day)}`
    : `no dia ${fmtShort(day)}`;
  return { from: day, to: day, label, key: 'dia' };
}

const WEEKDAYS = WD_LONG.map(norm);
const NEAR: Record<string, Pick<QueryPeriod, 'label' | 'key'>> = {
  '-2': { label: 'anteontem', key: 'dia' },
  '-1': { label: 'ontem', key: 'ontem' },
  '0': { label: 'hoje', key: 'hoje' },
  '1': { label: 'amanhã', key: 'amanha' },
};

/**
 * `later` is in days, so whole weeks need multiples of 7. The range runs from Monday to Sunday.
 */
function week(today: Day, later: number, label: string, key: string): QueryPeriod {
  const from = addDays(weekStart(today), later);
  return { from, to: addDays(from, 6), label, key };
}

/**
 * Asking for day 31 gives the last day of a shorter month: February 2026 ends on the 28th.
 */
const wholeMonth = (month: Month, label: string, key: string): QueryPeriod => ({
  from: `${month}-01`,
  to: dayOf(month, 31),
  label,
  key,
});

const inMonth = (month: Month): string => `em ${monthName(month).toLowerCase()}`;

/**
 * These are compared with the concepts in `c`, not with the words as typed. A word of `BACK`
 * outweighs those of `AHEAD`, so "conta" together with "gastei" looks back.
 */
const AHEAD = 'vence conta agenda livre horario proximo vou vamos'.split(' ');
const BACK = (
  'gastei recebi faturei lucro falta cancelou passado ultimo estourei ' +
  'fiz fizemos dei demos tive tivemos veio vieram foi foram atendi atendemos venceu venceram'
).split(' ');

/** "Quem vem em dezembro?", but not "Quem veio em dezembro?". */
const looksAhead = (concepts: readonly string[]): boolean =>
  concepts.some((one) => AHEAD.includes(one)) && !looksBack(concepts);

const looksBack = (concepts: readonly string[]): boolean => concepts.some((one) => BACK.includes(one));

/** The month of that name, counted from 0. */
function nearestMonth(number: number, month: Month, ahead: boolean): Month {
  // The current month counts both ways. In March 2026, "janeiro" ahead is 2027-01, and "maio"
  // looking back is 2025-05.
  const inYear = shiftMonth(`${month.slice(0, 4)}-01`, number);
  if (ahead) return inYear >= month ? inYear : shiftMonth(inYear, 12);
  return inYear <= month ? inYear : shiftMonth(inYear, -12);
}
