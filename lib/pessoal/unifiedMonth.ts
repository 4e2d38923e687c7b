import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import { costOf } from '@/lib/loja/cart';
import type { Sale } from '@/lib/loja/records';

import { paidSales, servicesRevenue } from './earnings';
import { monthSummary } from './monthSummary';
import type { FinTransaction } from './records';

/** The whole money of a professional in a month, in reais. */
export interface UnifiedMonth {
  services: number;
  store: number;
  /** What the goods sold had cost. */
  cogs: number;
  /** What the business earned beside services and sales. */
  bizOther: number;
  /** Of the business. */
  expenses: number;
  bizProfit: number;
  personalIncome: number;
  personalExpense: number;
  personalNet: number;
}

interface BusinessExpense {
  date: Day;
  value: number;
}

export function unifiedMonth(
  month: Month,
  appointments: Appointment[],
  sales: Sale[],
  entries: FinTransaction[],
  businessExpenses: BusinessExpense[],
): UnifiedMonth {
  const sold = paidSales(sales, month);
  const business = monthSummary(entries, month, 'negocio');
  const personal = monthSummary(entries, month, 'pessoal');
  const spent = businessExpenses.filter(({ date }) => date.startsWith(month)).map(({ value }) => value);

  const services = servicesRevenue(appointments, month);
  const store = sum(sold.map(({ total }) => total));
  const cogs = costOf(sold.flatMap(({ items }) => items));
  const expenses = sum([...spent, business.expense]);
  return {
    services,
    store,
    cogs,
    bizOther: business.income,
    expenses,
    bizProfit: sum([services, store, business.income, -cogs, -expenses]),
    personalIncome: personal.income,
    personalExpense: personal.expense,
    personalNet: personal.net,
  };
}
