import { MONTHS, pad } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { fold } from '@/lib/format/search';

import { PROLABORE } from '../categories';
import { amountOf, isDasIn } from '../entries';
import type { FinSettings, FinTransaction } from '../records';
import type { UnifiedMonth } from '../unifiedMonth';

import { prolabore, type ProlaboreSplit } from './prolabore';

/** What a month's business leaves to take home, in reais. */
export interface MonthPay extends ProlaboreSplit {
  revenue: number;
  /** The monthly tax while it isn't among the expenses yet. */
  das: number;
  /** Of the pro-labore, what was taken already, and what may still be. */
  taken: number;
  left: number;
}

export function monthPay(
  month: Month,
  { bizIncome: revenue, cogs, expenses }: UnifiedMonth,
  { meiEnabled, dasValue, prolaborePct, reservePct }: FinSettings,
  entries: readonly FinTransaction[],
): MonthPay {
  const hasDas = entries.some((entry) => isDasIn(entry, month));
  const das = meiEnabled && !hasDas ? dasValue : 0;
  const split = prolabore(sum([revenue, -cogs]), expenses, das, prolaborePct, reservePct);
  const taken = sum(entries.filter((entry) => isPayFor(entry, month)).map(amountOf));
  return { ...split, revenue, das, taken, left: Math.max(0, sum([split.prolabore, -taken])) };
}

const isPayFor = (entry: FinTransaction, month: Month): boolean =>
  entry.type === 'receita' && entry.category === PROLABORE && monthFor(entry) === month;

const NAMED = new RegExp(`\\b(${MONTHS.map(fold).join('|')})\\b(\\D{0,4}(20\\d\\d))?`);

/** People take December's pay in January: the month is the one that the description names, else that of the day. */
function monthFor({ date, description }: FinTransaction): Month {
  const [, name, , year] = NAMED.exec(fold(description)) ?? [];
  if (!name) return monthOf(date);
  const number = pad(MONTHS.map(fold).indexOf(name) + 1);
  if (year) return `${year}-${number}`;
  // Without a year, the month of that name that is nearest to the day.
  const near = Array.from({ length: 12 }, (_, place) => shiftMonth(monthOf(date), place - 5));
  return near.find((month) => month.endsWith(number)) ?? monthOf(date);
}
