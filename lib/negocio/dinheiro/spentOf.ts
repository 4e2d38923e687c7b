import { kept } from '@/lib/data/kept';
import { sum } from '@/lib/format/money';
import { DAS } from '@/lib/pessoal/categories';
import { amountOf, isDas, isEarnedOrSpent, isOfExpense } from '@/lib/pessoal/entries';
import { isMeiTax } from '@/lib/pessoal/mei/tax';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';

import type { Expense } from '../records';

import { isWithin, type Period } from './period';
import type { MoneyRecords } from './records';

type Spent = Pick<MoneyRecords, 'txs' | 'expenses'>;

/** The entries, and beside them what was noted as an expense of the business alone: its bank line is the same money. */
export const withCosts = ({ txs, expenses }: Spent): FinTransaction[] => joined(txs, expenses);

const joined = kept((txs: readonly FinTransaction[], expenses: readonly Expense[]): FinTransaction[] => {
  const lines = new Map(txs.filter(isOfExpense).map((entry) => [entry.matchRef, entry]));
  return [
    ...txs.filter((entry) => !isOfExpense(entry)),
    ...expenses.map(({ value: amount, ...expense }) => {
      const line = lines.get(`expense:${expense.id}`);
      return {
        ...expense,
        amount,
        // No category of these is for the monthly tax: what was written tells it, or its line.
        category: isMeiTax(expense.description) || (line && isDas(line)) ? DAS : expense.category,
        description: expense.description || expense.category,
        billId: line?.billId,
        type: 'despesa' as const,
        scope: 'negocio' as const,
        paid: true,
      };
    }),
  ];
});

/** What the business spent, paid or not: its expenses, and the entries that stand for none of them. Goods cost beside it. */
export const spentOf = (records: Spent, period: Period): number =>
  spentBy('negocio', withCosts(records), period);

export const spentAtHome = ({ txs }: Pick<Spent, 'txs'>, period: Period): number =>
  spentBy('pessoal', txs, period);

/** Neither what was put into goals nor the payment of a card, whose purchases count by themselves. */
export const costsBy = (whose: Scope, txs: Spent['txs'], period: Period): FinTransaction[] =>
  txs
    .filter((entry) => entry.type === 'despesa' && entry.scope === whose && isWithin(period, entry.date))
    .filter(isEarnedOrSpent);

const spentBy = (whose: Scope, txs: Spent['txs'], period: Period): number =>
  sum(costsBy(whose, txs, period).map(amountOf));
