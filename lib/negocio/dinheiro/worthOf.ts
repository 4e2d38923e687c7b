import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';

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
  const store = amounts(
    sales
      .filter(({ canceled, date }) => !canceled && isWithin(period, date))
      .map((record): MoneyRow => {
        const { date, total: amount, clientId = null } = record;
        return { kind: 'sale', record, date, amount, clientId };
      }),
  );
  return { services, store, total: sum([services.total, store.total]) };
}

/** Of some visits, those that are not done being worth nothing, and of some sales. */
export const visitsWorth = (visits: readonly Appointment[]): number =>
  sum(visits.map((visit) => visitMoney(visit).worth));
export const salesWorth = (sales: readonly Pick<Sale, 'total' | 'canceled'>[]): number =>
  sum(sales.map(({ total, canceled }) => (canceled ? 0 : total)));
