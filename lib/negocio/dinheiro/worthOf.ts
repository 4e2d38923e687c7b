import type { Appointment } from '@/lib/data/records';
import { roundCents, sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';

import { paidAtTill } from './parts';
import { isWithin, type Period } from './period';
import { amounts, type Amounts, type MoneyRecords, type MoneyRow } from './records';
import { visitMoney } from './visitMoney';

export interface Worth {
  services: Amounts;
  store: Amounts;
  total: number;
}

/** What was done and sold, whether it is paid or not. */
export function worthOf(
  { appointments, sales }: Pick<MoneyRecords, 'appointments' | 'sales'>,
  period: Period,
): Worth {
  const services = amounts(
    appointments
      .filter(({ date }) => isWithin(period, date))
      .map((record): MoneyRow => {
        const { date, clientId } = record;
        return { kind: 'visit', record, date, amount: visitMoney(record).worth, clientId };
      }),
  );
  const worth = saleWorth(appointments);
  const store = amounts(
    sales
      .filter(({ date }) => isWithin(period, date))
      .map((record): MoneyRow => {
        const { date, clientId = null } = record;
        return { kind: 'sale', record, date, amount: worth(record), clientId };
      }),
  );
  return { services, store, total: sum([services.total, store.total]) };
}

/** What a sale is worth beside the visits that it has paid, which are worth their own price. */
export function saleWorth(appointments: readonly Appointment[]): (sale: Sale) => number {
  const ofVisits = new Map<string, number>();
  for (const { status, parts } of appointments) {
    // Of thousands of visits hardly any has some.
    if (status !== 'Realizado' || !parts?.length) continue;
    for (const [sale, amount] of paidAtTill(parts)) ofVisits.set(sale, (ofVisits.get(sale) ?? 0) + amount);
  }
  return ({ id, total, canceled }) =>
    canceled ? 0 : Math.max(0, roundCents(total - (ofVisits.get(id) ?? 0)));
}

/** Of some visits, those that are not done being worth nothing, and what some sales come to, with the visits in them. */
export const visitsWorth = (visits: readonly Appointment[]): number =>
  sum(visits.map((visit) => visitMoney(visit).worth));
export const salesTotal = (sales: readonly Pick<Sale, 'total' | 'canceled'>[]): number =>
  sum(sales.map(({ total, canceled }) => (canceled ? 0 : total)));
