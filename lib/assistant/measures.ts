import { returnBuckets } from '@/lib/clientes/followUp';
import { missingClients, type MissingClient } from '@/lib/clientes/missingClients';
import { returnInfo } from '@/lib/clientes/returnInfo';
import { kept } from '@/lib/data/kept';
import type { Appointment, Client } from '@/lib/data/records';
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
import { withCosts } from '@/lib/negocio/dinheiro/spentOf';
import { worthOf } from '@/lib/negocio/dinheiro/worthOf';
import type { Service } from '@/lib/perfil/records';
import { OTHERS, PAY_CARD, PROLABORE } from '@/lib/pessoal/categories';
import { amountOf, isEarnedOrSpent, ownAmount } from '@/lib/pessoal/entries';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';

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

/** What was spent: neither put into a goal, nor paid for purchases that count by themselves. */
export const expensesIn = (context: Parameters<typeof withCosts>[0], { from, to }: Range): FinTransaction[] =>
  spent(withCosts(context), from, to);

const spent = kept((entries: readonly FinTransaction[], from: Day, to: Day): FinTransaction[] =>
  entries
    .filter(within({ from, to }))
    .filter((entry) => entry.type === 'despesa' && isEarnedOrSpent(entry) && entry.category !== PAY_CARD),
);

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
  { from, to }: Range,
  isBesideBusiness = false,
): number => cameIn(txs, from, to, isBesideBusiness);

const cameIn = kept((txs: readonly FinTransaction[], from: Day, to: Day, isBesideBusiness: boolean): number =>
  sum(
    txs
      .filter(within({ from, to }))
      .filter((entry) => entry.type === 'receita' && isEarnedOrSpent(entry))
      .filter(({ category }) => !isBesideBusiness || category !== PROLABORE)
      .map(ownAmount),
  ),
);

/** Without the examples. */
export const visits = ({ appts }: Pick<AssistantContext, 'appts'>): Appointment[] => real(appts);
const real = kept((appts: readonly Appointment[]) => appts.filter(({ sample }) => !sample));

export const done = ({ appts }: Pick<AssistantContext, 'appts'>): Appointment[] => realDone(appts);
const realDone = kept((appts: readonly Appointment[]) =>
  real(appts).filter(({ status }) => status === 'Realizado'),
);

export const liveSales = ({ sales }: Pick<AssistantContext, 'sales'>): Sale[] => live(sales);
const live = kept((sales: readonly Sale[]) => sales.filter(({ canceled }) => !canceled));

const missing = kept(missingClients);

/** Who has stopped coming, the longest away first. */
export const awayClients = (
  context: Pick<AssistantContext, 'appts' | 'clients' | 'profile' | 'today'>,
): MissingClient[] =>
  missing(context.clients, visits(context), context.today, context.profile?.services ?? NONE, 45);

/** Who is due to come back or late, as "Quem volta hoje?" lists them. */
export function lateClients(context: Parameters<typeof awayClients>[0]): Client[] {
  const { clients, today, profile } = context;
  const returns = returnInfo(clients, visits(context), today, profile?.services ?? NONE);
  const { hoje, sumidos } = returnBuckets(returns, today);
  return [...hoje, ...sumidos].map(({ client }) => client);
}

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
  const { total, other, ahead } = received(d, from, to);
  return { total, other: other.total, ahead: ahead.total };
}

const received = kept((d: AssistantContext, from: Day, to: Day) => incomeOf(moneyOf(d), { from, to }));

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

export const debts = kept((d: AssistantContext): Amounts => debtsOf(moneyOf(d)));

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
