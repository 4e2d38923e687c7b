import { missingClients, type MissingClient } from '@/lib/clientes/missingClients';
import { keepLast } from '@/lib/data/keepLast';
import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { dayIn, monthOf } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import { OTHERS, PAY_CARD } from '@/lib/pessoal/categories';
import { amountOf, countedElsewhere, isEarnedOrSpent } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

import { kept } from './kept';
import type { AssistantContext } from './records';

export interface Range {
  from: Day;
  to: Day;
}

export const within =
  ({ from, to }: Range) =>
  ({ date }: { date: Day }): boolean =>
    date >= from && date <= to;

export const monthEnd = (today: Day): Day => dayIn(monthOf(today), 31);

export const monthToDate = (today: Day): Range => ({ from: `${monthOf(today)}-01`, to: today });

const categoryOf = ({ category }: Pick<FinTransaction, 'category'>): string => category || OTHERS;

/** What was spent: neither put into a goal, nor paid for purchases that count by themselves. */
export const expensesIn = ({ txs }: Pick<AssistantContext, 'txs'>, range: Range): FinTransaction[] =>
  kept(txs, `spent ${range.from} ${range.to}`, () =>
    txs
      .filter(within(range))
      .filter((entry) => entry.type === 'despesa' && isEarnedOrSpent(entry) && entry.category !== PAY_CARD),
  );

export const expenseSum = (context: Pick<AssistantContext, 'txs'>, range: Range, category?: string): number =>
  sum(
    expensesIn(context, range)
      .filter((entry) => category === undefined || categoryOf(entry) === category)
      .map(amountOf),
  );

/** What came in beside the visits and the sales, which count by themselves. */
export const ownIncome = ({ txs }: Pick<AssistantContext, 'txs'>, range: Range): number =>
  kept(txs, `came in ${range.from} ${range.to}`, () =>
    sum(
      txs
        .filter(within(range))
        .filter((entry) => entry.type === 'receita' && !countedElsewhere(entry))
        .map(amountOf),
    ),
  );

/** Without the examples. */
export const visits = ({ appts }: Pick<AssistantContext, 'appts'>): Appointment[] =>
  kept(appts, 'real', () => appts.filter(({ sample }) => !sample));

export const done = ({ appts }: Pick<AssistantContext, 'appts'>): Appointment[] =>
  kept(appts, 'done', () => visits({ appts }).filter(({ status }) => status === 'Realizado'));

export const liveSales = ({ sales }: Pick<AssistantContext, 'sales'>): Sale[] =>
  kept(sales, 'live', () => sales.filter(({ canceled }) => !canceled));

const missing = keepLast(missingClients);

/** Who has stopped coming, the longest away first. */
export const awayClients = (
  context: Pick<AssistantContext, 'appts' | 'clients' | 'today'>,
): MissingClient[] => missing(context.clients, visits(context), context.today, 45);

export interface BusinessIncome {
  /** How many visits and sales, and what they brought in reais. */
  appts: number;
  apptTotal: number;
  sales: number;
  salesTotal: number;
  total: number;
}

export function bizIn(context: Pick<AssistantContext, 'appts' | 'sales'>, range: Range): BusinessIncome {
  const values = done(context)
    .filter(within(range))
    .map(({ value }) => value);
  const totals = liveSales(context)
    .filter(within(range))
    .map(({ total }) => total);
  return {
    appts: values.length,
    apptTotal: sum(values),
    sales: totals.length,
    salesTotal: sum(totals),
    total: sum([...values, ...totals]),
  };
}
