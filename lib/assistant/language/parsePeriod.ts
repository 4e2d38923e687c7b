import { MONTH_WORDS } from '@/lib/fala/words/lists';
import { addDays, weekStart, type Day } from '@/lib/format/dates';
import { monthName, dayIn, monthOf, shiftMonth, type Month } from '@/lib/format/months';

import type { QueryPeriod } from '../records';

import { namedDay, nearestMonth, oneDay } from './namedDay';

/**
 * The days that a question is about, out of its concepts. One that names none is about this month until today, or
 * about today alone.
 */
export function parsePeriod(
  concepts: readonly string[],
  today: Day,
  usual: 'mes' | 'hoje' = 'mes',
): QueryPeriod {
  const text = ` ${concepts.join(' ')} `;
  const says = (...phrases: string[]) => phrases.some((phrase) => text.includes(` ${phrase} `));
  const month = monthOf(today);
  const year = Number(today.slice(0, 4));

  const [, count] = / (?:ultimo|nos) (\d{1,3}) dias? /.exec(text) ?? [];
  if (Number(count) > 0) {
    const from = addDays(today, 1 - Number(count));
    return { from, to: today, label: `nos últimos ${count} dias`, key: 'ndias' };
  }
  if (says('ontem')) return oneDay(addDays(today, -1), 'ontem', 'ontem');
  if (says('amanha')) return oneDay(addDays(today, 1), 'amanhã', 'amanha');
  if (says('semana passado')) return week(today, -7, 'na semana passada', 'semana-1');
  // "Que vem" arrives as "que agenda".
  if (says('proximo semana', 'semana que agenda')) return week(today, 7, 'na próxima semana', 'semana+1');
  if (says('semana')) return week(today, 0, 'nesta semana', 'semana');
  if (says('mes passado', 'ultimo mes')) {
    const last = shiftMonth(month, -1);
    return wholeMonth(last, inMonth(last), 'mes-1');
  }
  if (says('proximo mes', 'mes que agenda')) {
    return wholeMonth(shiftMonth(month, 1), 'no próximo mês', 'mes+1');
  }
  if (says('ano passado')) {
    return { from: `${year - 1}-01-01`, to: `${year - 1}-12-31`, label: `em ${year - 1}`, key: 'ano-1' };
  }
  if (says('ano')) return { from: `${year}-01-01`, to: today, label: 'neste ano', key: 'ano' };
  const day = namedDay(text, today, looksAhead(concepts));
  if (day) return day;
  const named = MONTH_WORDS.findIndex((name) => says(name));
  if (named >= 0) {
    const meant = nearestMonth(named, month, looksAhead(concepts));
    return wholeMonth(meant, inMonth(meant), `m${meant}`);
  }
  if (says('hoje') || (usual === 'hoje' && !says('mes'))) return oneDay(today, 'hoje', 'hoje');
  return { from: `${month}-01`, to: today, label: 'neste mês', key: 'mes' };
}

function week(today: Day, later: number, label: string, key: string): QueryPeriod {
  const from = addDays(weekStart(today), later);
  return { from, to: addDays(from, 6), label, key };
}

const wholeMonth = (month: Month, label: string, key: string): QueryPeriod => ({
  from: `${month}-01`,
  to: dayIn(month, 31),
  label,
  key,
});

const inMonth = (month: Month): string => `em ${monthName(month).toLowerCase()}`;

const AHEAD = 'vence conta agenda livre horario proximo vou vamos'.split(' ');
const BACK = (
  'gastei recebi faturei lucro falta cancelou passado ultimo estourei ' +
  'fiz fizemos tive veio vieram foi foram atendi venceu venceram'
).split(' ');

/** "Quem vem em dezembro?", but not "Quem veio em dezembro?". */
const looksAhead = (concepts: readonly string[]): boolean =>
  concepts.some((one) => AHEAD.includes(one)) && !concepts.some((one) => BACK.includes(one));
