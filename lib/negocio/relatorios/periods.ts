import { fromDay } from '@/lib/agenda/onDay';
import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import { isEarnedOrSpent } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

/** Both days belong to it. */
export interface Period {
  from: Day;
  to: Day;
}

export const wholeMonth = (month: Month): Period => ({ from: `${month}-01`, to: `${month}-31` });

/** The visits done in a period, out of the list as `useData()` gives it: in order of time. */
export const doneIn = (appts: readonly Appointment[], period: Period): Appointment[] =>
  fromDay(appts, period.from).filter((a) => a.status === 'Realizado' && isIn(period, a));

export const salesIn = (sales: readonly Sale[], period: Period): Sale[] =>
  sales.filter((sale) => !sale.canceled && isIn(period, sale));

/** Neither what was put into goals nor the payment of a card, whose purchases count by themselves. */
export const spendingIn = (txs: readonly FinTransaction[], period: Period): FinTransaction[] =>
  txs.filter((tx) => tx.type === 'despesa' && isIn(period, tx) && isEarnedOrSpent(tx));

export const isIn = ({ from, to }: Period, { date }: { date: Day }): boolean => date >= from && date <= to;
