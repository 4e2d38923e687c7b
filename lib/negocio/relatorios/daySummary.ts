import { isActive } from '@/lib/agenda/isActive';
import { onDay } from '@/lib/agenda/onDay';
import { amountDue } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';
import { amountOf } from '@/lib/pessoal/entries';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';

import { doneIn, salesIn, spendingIn, totalsOf, valuesOf } from './periods';

/** A day of household and business, and what the next one brings. Amounts are in reais. */
export interface DaySummary {
  date: Day;
  /** Visits done: what those are worth that were paid, and what is still to be received for the others. */
  attended: number;
  services: number;
  pendingServices: number;
  /** Sales of the shop, those on account too. */
  sales: number;
  store: number;
  /** Paid visits and sales. */
  total: number;
  spent: number;
  /** Visits booked for the next day. */
  tomorrow: number;
  /** To be paid by hand until then, late ones too. */
  billsTomorrow: number;
  billsAmount: number;
}

export function daySummary(
  date: Day,
  appts: readonly Appointment[],
  sales: readonly Sale[],
  txs: readonly FinTransaction[],
  bills: readonly FinBill[],
): DaySummary {
  const [day, next] = [{ from: date, to: date }, addDays(date, 1)];
  const done = doneIn(appts, day);
  const sold = salesIn(sales, day);
  const due = bills.filter(({ active, autoPay, nextDue }) => active && !autoPay && nextDue <= next);
  const services = valuesOf(done.filter(({ payment }) => payment === 'Pago'));
  const store = totalsOf(sold);
  return {
    date,
    attended: done.length,
    services,
    pendingServices: sum(done.filter(({ payment }) => payment !== 'Pago').map(amountDue)),
    sales: sold.length,
    store,
    total: sum([services, store]),
    spent: sum(spendingIn(txs, day).map(amountOf)),
    tomorrow: onDay(appts, next).filter(isActive).length,
    billsTomorrow: due.length,
    billsAmount: sum(due.map(amountOf)),
  };
}
