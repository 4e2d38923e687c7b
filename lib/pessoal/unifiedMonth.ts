import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import { costOf } from '@/lib/loja/cart';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { spentOf } from '@/lib/negocio/dinheiro/spentOf';

import { monthSummary } from './monthSummary';

/** The whole money of a professional in a month, in reais. */
export interface UnifiedMonth {
  /** Visits still to be done included, when they are paid. */
  services: number;
  store: number;
  /** What the goods had cost that were sold and paid. */
  cogs: number;
  /** What the business earned beside services and sales. */
  bizOther: number;
  /** Of the business. */
  expenses: number;
  /** All that it earned. */
  bizIncome: number;
  /** All that came in, also what it borrowed or got back, and all that it spent, goods included. */
  bizIn: number;
  bizOut: number;
  bizProfit: number;
  personalIncome: number;
  personalExpense: number;
  personalNet: number;
  /** Of business and household together. */
  income: number;
  expense: number;
}

export function unifiedMonth(records: MoneyRecords, month: Month): UnifiedMonth {
  const { services, ahead, store, other, total: earned } = incomeOf(records, month);
  const entered = monthSummary(records.txs, month, 'negocio').income;
  const personal = monthSummary(records.txs, month, 'pessoal');
  const sold = records.sales.filter(
    ({ date, paid, canceled }) => date.startsWith(month) && paid && !canceled,
  );

  const cogs = costOf(sold.flatMap(({ items }) => items));
  const expenses = spentOf(records, month);
  const bizIn = sum([services.total, ahead.total, store.total, entered]);
  const bizOut = sum([expenses, cogs]);
  return {
    services: sum([services.total, ahead.total]),
    store: store.total,
    cogs,
    bizOther: other.total,
    expenses,
    bizIncome: earned,
    bizIn,
    bizOut,
    bizProfit: sum([earned, -bizOut]),
    personalIncome: personal.income,
    personalExpense: personal.expense,
    personalNet: personal.net,
    income: sum([bizIn, personal.income]),
    expense: sum([bizOut, personal.expense]),
  };
}
