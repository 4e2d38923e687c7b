import { isActive } from '@/lib/agenda/isActive';
import { onDay } from '@/lib/agenda/onDay';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { amountOf } from '@/lib/pessoal/entries';
import type { FinBill } from '@/lib/pessoal/records';

import { owedForServices } from '../dinheiro/debtsOf';
import { incomeOf } from '../dinheiro/incomeOf';
import type { MoneyRecords } from '../dinheiro/records';
import { spentAtHome, spentOf } from '../dinheiro/spentOf';
import { salesTotal } from '../dinheiro/worthOf';

import { doneIn, salesIn } from './periods';

/** A day of household and business, and what the next one brings. Amounts are in reais. */
export interface DaySummary {
  date: Day;
  /** Visits done. */
  attended: number;
  /** What came in for services, and what is still to be received. */
  services: number;
  pendingServices: number;
  /** Sales of the shop, those on account too; what came in for them, and what did not. */
  sales: number;
  store: number;
  storeOpen: number;
  /** All that came in. */
  total: number;
  spent: number;
  /** Visits booked for the next day. */
  tomorrow: number;
  /** To be paid by hand until then, late ones too. */
  billsTomorrow: number;
  billsAmount: number;
}

export function daySummary(records: MoneyRecords, date: Day, bills: readonly FinBill[]): DaySummary {
  const { appointments, sales } = records;
  const next = addDays(date, 1);
  const due = bills.filter(({ active, autoPay, nextDue }) => active && !autoPay && nextDue <= next);
  const { services, store } = incomeOf(records, date);
  const sold = salesIn(sales, date);
  return {
    date,
    attended: doneIn(appointments, date).length,
    services: services.total,
    pendingServices: owedForServices(records, date).total,
    sales: sold.length,
    store: store.total,
    storeOpen: sum([salesTotal(sold), -store.total]),
    total: sum([services.total, store.total]),
    spent: sum([spentOf(records, date), spentAtHome(records, date)]),
    tomorrow: onDay(appointments, next).filter(isActive).length,
    billsTomorrow: due.length,
    billsAmount: sum(due.map(amountOf)),
  };
}
