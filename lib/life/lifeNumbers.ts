/*
 * Gathers the month's figures from which the answers, cards and scores are told: the room left in
 * the month, the reserve, the usual income and expenses, and the late bills.
 */
import { kept } from '@/lib/data/kept';
import { addDays } from '@/lib/format/dates';
import { mean } from '@/lib/format/money';
import { monthOf, shiftMonth } from '@/lib/format/months';
import { toPayUntil } from '@/lib/pessoal/invoicesToPay';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import { emergencyReserve } from '@/lib/pessoal/reserve';

import { monthRoom } from './monthRoom';
import type { LifeInput, LifeNumbers } from './records';

/** The figures of the month. An input never changes, so they are made once for all that is told from them. */
export const lifeNumbers = kept((input: LifeInput): LifeNumbers => {
  const { today, accounts, txs, bills, cards, goals } = input;
  const month = monthOf(today);
  const cur = monthSummary(txs, month, 'pessoal');
  // Newest first. Months without movement are dropped, or they would pull the averages down.
  const before = [1, 2, 3]
    .map((ago) => monthSummary(txs, shiftMonth(month, -ago), 'pessoal'))
    .filter(({ income, expense }) => income > 0 || expense > 0);
  // With no earlier month to go by, the current one stands in, so this list is never empty.
  const usual = before.length > 0 ? before : [cur];
  const avgExpense = mean(usual.map(({ expense }) => expense));

  const reserve = emergencyReserve(accounts, goals, txs);
  // Late ends yesterday: a bill due today is not overdue. Reserve months are kept to one decimal,
  // 350.50 over 100 giving 3.5, and are null where there are no expenses to divide by.
  return {
    ...monthRoom({ today, accounts, txs, bills, cards, goals }),
    month,
    reserve,
    reserveMonths: avgExpense > 0 ? Math.round((reserve / avgExpense) * 10) / 10 : null,
    avgExpense,
    avgIncome: mean(usual.map(({ income }) => income)),
    cur,
    overdue: toPayUntil(input, addDays(today, -1)),
    savingsRate:
      before[0] && before[0].income > 0 ? (before[0].income - before[0].expense) / before[0].income : null,
  };
});
