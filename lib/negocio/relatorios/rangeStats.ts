import { fromDay } from '@/lib/agenda/onDay';
import { iso, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { costOf } from '@/lib/loja/cart';

import { isWithin } from '../dinheiro/period';
import type { MoneyRecords } from '../dinheiro/records';
import { spentAtHome, spentOf } from '../dinheiro/spentOf';
import { worthOf } from '../dinheiro/worthOf';

import { doneIn, salesIn } from './periods';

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

export function rangeStats(records: MoneyRecords, from: Day, to: Day): RangeStats {
  const { appointments, sales, clients } = records;
  const range = { from, to };
  const { services, store, total: revenue } = worthOf(records, range);
  const sold = salesIn(sales, range);
  return {
    attended: doneIn(appointments, range).length,
    services: services.total,
    noShow: fromDay(appointments, from).filter(
      ({ status, date }) => status === 'No-show' && isWithin(range, date),
    ).length,
    sales: sold.length,
    store: store.total,
    storeProfit: sum([store.total, -costOf(sold.flatMap(({ items }) => items))]),
    revenue,
    spentPersonal: spentAtHome(records, range),
    spentBusiness: spentOf(records, range),
    newClients: clients.filter(({ createdAt }) => isWithin(range, iso(new Date(createdAt)))).length,
  };
}
