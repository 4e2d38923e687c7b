import { fromDay } from '@/lib/agenda/onDay';
import type { Appointment, Client } from '@/lib/data/records';
import { iso, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';
import { amountOf } from '@/lib/pessoal/entries';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';

import { doneIn, isIn, salesIn, spendingIn, totalsOf, valuesOf } from './periods';

/** What happened in some days. Amounts are in reais. */
export interface RangeStats {
  /** Visits done, and what they are worth, paid or not. */
  attended: number;
  services: number;
  noShow: number;
  /** Sales of the shop, those on account too. */
  sales: number;
  store: number;
  /** Less what the goods had cost. */
  storeProfit: number;
  revenue: number;
  spentPersonal: number;
  spentBusiness: number;
  newClients: number;
}

export function rangeStats(
  from: Day,
  to: Day,
  appts: readonly Appointment[],
  sales: readonly Sale[],
  txs: readonly FinTransaction[],
  clients: readonly Client[],
): RangeStats {
  const range = { from, to };
  const done = doneIn(appts, range);
  const sold = salesIn(sales, range);
  const spent = spendingIn(txs, range);
  const spentBy = (whose: Scope) => sum(spent.filter(({ scope }) => scope === whose).map(amountOf));
  const costs = sold.flatMap(({ items }) => items.map(({ qty, cost }) => -qty * cost));
  const [services, store] = [valuesOf(done), totalsOf(sold)];
  return {
    attended: done.length,
    services,
    noShow: fromDay(appts, from).filter((a) => a.status === 'No-show' && isIn(range, a)).length,
    sales: sold.length,
    store,
    storeProfit: sum([store, ...costs]),
    revenue: sum([services, store]),
    spentPersonal: spentBy('pessoal'),
    spentBusiness: spentBy('negocio'),
    newClients: clients.filter(({ createdAt }) => isIn(range, { date: iso(new Date(createdAt)) })).length,
  };
}
