import { sum } from '@/lib/format/money';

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
        const { date: day, clientId } = record;
        return { kind: 'visit', record, day, amount: visitMoney(record).worth, clientId };
      }),
  );
  const store = amounts(
    sales
      .filter(({ canceled, date }) => !canceled && isWithin(period, date))
      .map((record): MoneyRow => {
        const { date: day, total: amount, clientId = null } = record;
        return { kind: 'sale', record, day, amount, clientId };
      }),
  );
  return { services, store, total: sum([services.total, store.total]) };
}
