import type { Appointment, Client } from '@/lib/data/records';
import { roundCents, sum } from '@/lib/format/money';
import { monthOf, type Month } from '@/lib/format/months';
import { costOf } from '@/lib/loja/cart';
import { METHOD_LABEL, type Sale } from '@/lib/loja/records';
import { DAS } from '@/lib/pessoal/categories';
import { amountOf, countedElsewhere } from '@/lib/pessoal/entries';
import { effectiveMeiLimit } from '@/lib/pessoal/mei/limit';
import { meiRevenue } from '@/lib/pessoal/mei/revenue';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { Expense } from '../records';

import { recordsOf, type MonthRecords } from './monthRecords';
import { accountantRows, type AccountantRow } from './rows';

export interface AccountantInput {
  month: Month;
  appts: Appointment[];
  clients: Client[];
  sales: Sale[];
  txs: FinTransaction[];
  expenses: Expense[];
  /** As the person set it; see `effectiveMeiLimit`. */
  meiLimit?: number;
}

/** Also stored behind the accountant's link: its fields keep their names. A `type`, since it becomes JSON. */
export type AccountantReport = {
  summary: AccountantSummary;
  rows: AccountantRow[];
};

/** Amounts are in reais. */
export type AccountantSummary = {
  month: Month;
  /** Of the visits that were done: paid, and still to be paid. */
  services: number;
  servicesOpen: number;
  attended: number;
  /** Of the sales: paid, and still to be paid. */
  store: number;
  storeOpen: number;
  salesCount: number;
  /** What all goods sold had cost. */
  cogs: number;
  /** The sales by the name of their payment method. */
  byMethod: Record<string, number>;
  /** What the business earned beside services and sales. */
  otherIncome: number;
  revenue: number;
  expenses: number;
  profit: number;
  /** The monthly tax of a MEI, whoever's account paid it. */
  das: number;
  personalIn: number;
  personalOut: number;
  /** What counts towards the MEI limit, from January to the end of this month. */
  ytd: number;
  meiLimit: number;
  /** A whole number. */
  meiPct: number;
};

/** What an accountant needs to know of a month. */
export function accountantMonth(input: AccountantInput): AccountantReport {
  const records = recordsOf(input);
  return { summary: summaryOf(input, records), rows: accountantRows(records, input.clients) };
}

function summaryOf(input: AccountantInput, records: MonthRecords): AccountantSummary {
  const { month, txs } = input;
  const { visits, sales, business, personal } = records;
  const paid = visits.filter(({ payment }) => payment === 'Pago');
  const services = sum(paid.map(valueOf));
  const store = sum(sales.filter((sale) => sale.paid).map(totalOf));
  const otherIncome = sum(
    incomesOf(business)
      .filter((entry) => !countedElsewhere(entry))
      .map(amountOf),
  );
  const revenue = sum([services, store, otherIncome]);
  const cogs = costOf(sales.flatMap(({ items }) => items));
  const expenses = sum([...records.expenses.map(valueOf), ...expensesOf(business).map(amountOf)]);
  const ytd = revenueUpTo(input);
  const meiLimit = effectiveMeiLimit(input.meiLimit, yearOf(month));
  return {
    month,
    services,
    servicesOpen: sum(visits.filter(({ payment }) => payment !== 'Pago').map(valueOf)),
    attended: visits.length,
    store,
    storeOpen: sum(sales.filter((sale) => !sale.paid).map(totalOf)),
    salesCount: sales.length,
    cogs,
    byMethod: totalsByMethod(sales),
    otherIncome,
    revenue,
    expenses,
    profit: sum([revenue, -cogs, -expenses]),
    das: sum(txs.filter(({ date, category }) => category === DAS && date.startsWith(month)).map(amountOf)),
    personalIn: sum(incomesOf(personal).map(amountOf)),
    personalOut: sum(expensesOf(personal).map(amountOf)),
    ytd,
    meiLimit,
    meiPct: meiLimit > 0 ? Math.round((ytd / meiLimit) * 100) : 0,
  };
}

function revenueUpTo({ month, appts, sales, txs }: AccountantInput): number {
  const soFar = <Item extends { date: string }>(list: Item[]) =>
    list.filter(({ date }) => monthOf(date) <= month);
  return meiRevenue(yearOf(month), soFar(appts), soFar(sales), soFar(txs)).total;
}

function totalsByMethod(sales: Sale[]): Record<string, number> {
  const totals: Record<string, number> = {};
  for (const { method, total } of sales) {
    const label = METHOD_LABEL[method] ?? method;
    totals[label] = roundCents((totals[label] ?? 0) + total);
  }
  return totals;
}

const yearOf = (month: Month): number => Number(month.slice(0, 4));
const valueOf = ({ value }: { value: number }): number => value;
const totalOf = ({ total }: Sale): number => total;
const incomesOf = (entries: FinTransaction[]) => entries.filter(({ type }) => type === 'receita');
const expensesOf = (entries: FinTransaction[]) => entries.filter(({ type }) => type === 'despesa');
