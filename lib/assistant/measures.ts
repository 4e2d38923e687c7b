import { missingClients, type MissingClient } from '@/lib/clientes/missingClients';
import { keepLast } from '@/lib/data/keepLast';
import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { dayIn, monthOf } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { partsShown, type Parts } from '@/lib/negocio/dinheiro/parts';
import {
  amounts,
  noRecords,
  type Amounts,
  type MoneyRecords,
  type MoneyRow,
} from '@/lib/negocio/dinheiro/records';
import { worthOf } from '@/lib/negocio/dinheiro/worthOf';
import type { Expense } from '@/lib/negocio/records';
import type { Service } from '@/lib/perfil/records';
import { OTHERS, PAY_CARD, PROLABORE } from '@/lib/pessoal/categories';
import { amountOf, isEarnedOrSpent, isOfExpense, ownAmount } from '@/lib/pessoal/entries';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';

import { kept } from './kept';
import type { AssistantContext, QueryPeriod } from './records';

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

/** Who asks for what is booked, or what it has brought, means this month, or this year, until its end. */
export function wholePeriod({ from, to, key }: QueryPeriod, today: Day): Range {
  if (key === 'mes') return { from, to: monthEnd(today) };
  return { from, to: key === 'ano' ? `${today.slice(0, 4)}-12-31` : to };
}

const categoryOf = ({ category }: Pick<FinTransaction, 'category'>): string => category || OTHERS;

/** The entries, with the costs that the business notes: their bank lines are the same money. */
export const withCosts = ({ txs, expenses }: Pick<AssistantContext, 'txs' | 'expenses'>): FinTransaction[] =>
  joined(txs, expenses);

const joined = keepLast((txs: readonly FinTransaction[], expenses: readonly Expense[]): FinTransaction[] => [
  ...txs.filter((entry) => !isOfExpense(entry)),
  ...expenses.map(({ value: amount, ...expense }) => ({
    ...expense,
    amount,
    description: expense.description || expense.category,
    type: 'despesa' as const,
    scope: 'negocio' as const,
    paid: true,
  })),
]);

/** What was spent: neither put into a goal, nor paid for purchases that count by themselves. */
export const expensesIn = (context: Parameters<typeof withCosts>[0], range: Range): FinTransaction[] => {
  const entries = withCosts(context);
  return kept(entries, `spent ${range.from} ${range.to}`, () =>
    entries
      .filter(within(range))
      .filter((entry) => entry.type === 'despesa' && isEarnedOrSpent(entry) && entry.category !== PAY_CARD),
  );
};

export const expenseSum = (
  context: Parameters<typeof withCosts>[0],
  range: Range,
  category?: string,
  scope?: Scope,
): number =>
  sum(
    expensesIn(context, range)
      .filter((entry) => category === undefined || categoryOf(entry) === category)
      .filter((entry) => scope === undefined || entry.scope === scope)
      .map(amountOf),
  );

/** What came in beside the visits and the sales, which count by themselves, and have also brought the pró-labore. */
export const ownIncome = (
  { txs }: Pick<AssistantContext, 'txs'>,
  range: Range,
  isBesideBusiness = false,
): number =>
  kept(txs, `came in ${range.from} ${range.to} ${isBesideBusiness}`, () =>
    sum(
      txs
        .filter(within(range))
        .filter((entry) => entry.type === 'receita' && isEarnedOrSpent(entry))
        .filter(({ category }) => !isBesideBusiness || category !== PROLABORE)
        .map(ownAmount),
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
  context: Pick<AssistantContext, 'appts' | 'clients' | 'profile' | 'today'>,
): MissingClient[] =>
  missing(context.clients, visits(context), context.today, context.profile?.services ?? NONE, 45);

/** Always the same list: another one would be worked out anew. */
const NONE: Service[] = [];

/** The records that money is counted from: examples are no money. */
export const moneyOf = (d: AssistantContext): MoneyRecords => ({
  ...noRecords(d.today),
  ...d,
  appointments: visits(d),
});

/** What the business has received, with what is paid for visits to come; and how much of it is other income. */
export function receivedIn(
  d: AssistantContext,
  { from, to }: Range,
): { total: number; other: number; ahead: number } {
  const { total, other, ahead } = kept(d, `received ${from} ${to}`, () => incomeOf(moneyOf(d), { from, to }));
  return { total, other: other.total, ahead: ahead.total };
}

/** What came in on these days for visits and sales of others, with which it counts. */
export function paidLater(d: AssistantContext, range: Range): Amounts {
  const isOther = (record: { date: Day }) => !within(range)(record);
  const came = (parts: Parts, isPaid: boolean) =>
    sum(partsShown(parts, isPaid).flatMap(({ on, amount }) => (within(range)({ date: on }) ? amount : [])));
  return amounts([
    ...visits(d)
      .filter(isOther)
      .map((record): MoneyRow => {
        const { date, clientId, parts, payment } = record;
        return { kind: 'visit', record, date, clientId, amount: came(parts, payment === 'Pago') };
      }),
    ...liveSales(d)
      .filter(isOther)
      .map((record): MoneyRow => {
        const { date, clientId = null, parts, paid } = record;
        return { kind: 'sale', record, date, clientId, amount: came(parts, paid) };
      }),
  ]);
}

export const debts = (d: AssistantContext): Amounts => kept(d, 'debts', () => debtsOf(moneyOf(d)));

export interface BusinessIncome {
  /** How many visits and sales, and what they are worth in reais, paid or not. */
  appts: number;
  apptTotal: number;
  sales: number;
  salesTotal: number;
  total: number;
}

export function bizIn(d: Pick<AssistantContext, 'appts' | 'sales'>, { from, to }: Range): BusinessIncome {
  const { services, store, total } = worthOf({ appointments: visits(d), sales: d.sales }, { from, to });
  return {
    appts: services.rows.length,
    apptTotal: services.total,
    sales: store.rows.length,
    salesTotal: store.total,
    total,
  };
}
