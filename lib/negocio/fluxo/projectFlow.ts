import type { AllLists } from '@/lib/data/stores';
import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { FinSettings } from '@/lib/pessoal/records';

import { withoutExamples, type MoneyRecords } from '../dinheiro/records';
import { withCosts } from '../dinheiro/spentOf';

import type { CashFlowItem } from './cashFlowItem';
import { booked, clubFees, owedNow } from './clientMoney';
import { bills, invoices, openEntries, taxes } from './enteredMoney';
import { showRate } from './showRate';

export interface CashFlowInput extends MoneyRecords, Pick<AllLists, 'bills' | 'cards'> {
  /** In days. */
  horizon?: number;
  /** What there is as today begins, in reais. */
  start: number;
  settings?: FinSettings | null;
}

/** What there will be at the end of a day. */
export interface CashFlowPoint {
  date: Day;
  balance: number;
}

export interface CashFlowWindow {
  days: number;
  /** Both above zero. */
  inflow: number;
  outflow: number;
  net: number;
  /** At the end of its last day. */
  balance: number;
}

export interface CashFlowProjection {
  /** By day; on one day, the largest income first and the largest expense last. */
  items: CashFlowItem[];
  /** One for each day, today included. */
  points: CashFlowPoint[];
  /** How many of the booked clients are expected to come, from 0 to 1. */
  rate: number;
  /** The first day that ends below zero. */
  firstNegative: Day | null;
  /** The lowest balance and its day. */
  min: number;
  minDate: Day;
  /** Of 30, 60 and 90 days, as far as the projection reaches. */
  windows: CashFlowWindow[];
}

/** How the money moves in the next days, by what is known today. */
export function projectFlow({ horizon = 90, start, ...records }: CashFlowInput): CashFlowProjection {
  const { today, txs, cards, settings } = records;
  const span = { today, end: addDays(today, horizon) };
  const rate = showRate(records.appointments, today);
  const real = withoutExamples(records);
  const items = [
    ...owedNow(real, span),
    ...booked(real, span, rate),
    ...clubFees(real, span),
    ...openEntries(txs, span),
    ...bills(records.bills, span),
    ...invoices(cards, txs, span),
    ...taxes({ txs: withCosts(real), settings, bills: records.bills }, span),
  ].sort((a, b) => compare(a.date, b.date) || b.amount - a.amount);

  const points = balances(items, start, today, horizon);
  const lowest = points.reduce((low, point) => (point.balance < low.balance ? point : low), {
    date: today,
    balance: sum([start]),
  });
  return {
    items,
    points,
    rate,
    firstNegative: points.find(({ balance }) => balance < 0)?.date ?? null,
    min: lowest.balance,
    minDate: lowest.date,
    windows: [30, 60, 90].filter((days) => days <= horizon).map((days) => windowOf(days, items, points)),
  };
}

function balances(items: CashFlowItem[], start: number, today: Day, horizon: number): CashFlowPoint[] {
  const changes = new Map<Day, number>();
  for (const { date, amount } of items) changes.set(date, sum([changes.get(date) ?? 0, amount]));
  let balance = start;
  return Array.from({ length: horizon + 1 }, (_, days) => {
    const date = addDays(today, days);
    balance = sum([balance, changes.get(date) ?? 0]);
    return { date, balance };
  });
}

function windowOf(days: number, items: CashFlowItem[], points: CashFlowPoint[]): CashFlowWindow {
  const { date: end, balance } = points[days]!;
  const amounts = items.filter(({ date }) => date <= end).map(({ amount }) => amount);
  const inflow = sum(amounts.filter((amount) => amount > 0));
  const outflow = sum(amounts.filter((amount) => amount < 0).map((amount) => -amount));
  return { days, inflow, outflow, net: sum([inflow, -outflow]), balance };
}
