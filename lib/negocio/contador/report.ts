import { roundCents, sum } from '@/lib/format/money';
import { dayIn, type Month } from '@/lib/format/months';
import { costOf } from '@/lib/loja/cart';
import { METHOD_LABEL, type Sale } from '@/lib/loja/records';
import { amountOf, isDasIn } from '@/lib/pessoal/entries';
import { effectiveMeiLimit } from '@/lib/pessoal/mei/limit';
import { meiRevenue } from '@/lib/pessoal/mei/revenue';
import type { FinTransaction } from '@/lib/pessoal/records';

import { incomeOf } from '../dinheiro/incomeOf';
import { totalOf, type MoneyRecords } from '../dinheiro/records';
import { spentOf, withCosts } from '../dinheiro/spentOf';

import { recordsOf, type MonthRecords } from './monthRecords';
import { accountantRows, type AccountantRow } from './rows';

export interface AccountantInput extends MoneyRecords {
  month: Month;
  /** As the person set it; see `effectiveMeiLimit`. Null for who is no MEI. */
  meiLimit?: number | null;
}

/** Also stored behind the accountant's link: its fields keep their names. A `type`, since it becomes JSON. */
export type AccountantReport = {
  summary: AccountantSummary;
  rows: AccountantRow[];
};

/** Amounts are in reais. */
export type AccountantSummary = {
  month: Month;
  /** What came in, with packages, gift cards and the club, and what is still to be paid. */
  services: number;
  servicesOpen: number;
  /** Visits done. */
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
  /** 0 for who is no MEI. */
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
  const { month } = input;
  const { sales, personal } = records;
  const { services, store, other } = incomeOf(input, month);
  const revenue = sum([services.total, store.total, other.total]);
  const cogs = costOf(sales.flatMap(({ items }) => items));
  const expenses = spentOf(input, month);
  const year = month.slice(0, 4);
  const ytd = meiRevenue(input, { from: year, to: dayIn(month, 31) }).total;
  const meiLimit = input.meiLimit === null ? 0 : effectiveMeiLimit(input.meiLimit, Number(year));
  return {
    month,
    services: services.total,
    servicesOpen: totalOf(records.owed),
    attended: records.attended,
    store: store.total,
    storeOpen: totalOf(records.onCredit),
    salesCount: sales.length,
    cogs,
    byMethod: totalsByMethod(sales),
    otherIncome: other.total,
    revenue,
    expenses,
    profit: sum([revenue, -cogs, -expenses]),
    das: sum(
      withCosts(input)
        .filter((entry) => isDasIn(entry, month))
        .map(amountOf),
    ),
    personalIn: sum(incomesOf(personal).map(amountOf)),
    personalOut: sum(expensesOf(personal).map(amountOf)),
    ytd,
    meiLimit,
    meiPct: meiLimit > 0 ? Math.round((ytd / meiLimit) * 100) : 0,
  };
}

function totalsByMethod(sales: Sale[]): Record<string, number> {
  const totals: Record<string, number> = {};
  for (const { method, total } of sales) {
    const label = METHOD_LABEL[method] ?? method;
    totals[label] = roundCents((totals[label] ?? 0) + total);
  }
  return totals;
}

const incomesOf = (entries: FinTransaction[]) => entries.filter(({ type }) => type === 'receita');
const expensesOf = (entries: FinTransaction[]) => entries.filter(({ type }) => type === 'despesa');
