import { sum } from '@/lib/format/money';
import { amountOf, isEarnedOrSpent } from '@/lib/pessoal/entries';
import type { Scope } from '@/lib/pessoal/records';

import { isWithin, type Period } from './period';
import type { MoneyRecords } from './records';

type Spent = Pick<MoneyRecords, 'txs' | 'expenses'>;

/** What the business spent, paid or not: its expenses, and the entries that stand for none of them. Goods cost beside it. */
export const spentOf = ({ txs, expenses }: Spent, period: Period): number =>
  sum([
    ...expenses.filter(({ date }) => isWithin(period, date)).map(({ value }) => value),
    spentBy('negocio', txs, period),
  ]);

export const spentAtHome = ({ txs }: Pick<Spent, 'txs'>, period: Period): number =>
  spentBy('pessoal', txs, period);

/** Neither what was put into goals nor the payment of a card, whose purchases count by themselves. */
const spentBy = (whose: Scope, txs: Spent['txs'], period: Period): number =>
  sum(
    txs
      .filter((entry) => entry.type === 'despesa' && entry.scope === whose && isWithin(period, entry.date))
      .filter(isEarnedOrSpent)
      .map(amountOf),
  );
