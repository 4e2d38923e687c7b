/*
 * Gathers the money of a period into four groups and adds up their totals. Visits are picked by
 * date once and then split into what was received and what was paid ahead; packages, gift cards
 * and club payments join the received part as services. Each source becomes rows of one shape,
 * which amounts turns into a list with its total. incomeBy looks only at the services, so asking
 * it for sales or entries finds nothing.
 */
import { soldOn } from '@/lib/clientes/pacotes/packageSales';
import { sum } from '@/lib/format/money';
import { isRevenue } from '@/lib/pessoal/categories';
import { isEarnedOrSpent, ownAmount } from '@/lib/pessoal/entries';

import { buyerOf } from './buyer';
import { isWithin, type Period } from './period';
import { amounts, type Amounts, type MoneyKind, type MoneyRecords, type MoneyRow } from './records';
import { paidBySession, soldMoney } from './soldMoney';
import { visitMoney } from './visitMoney';

export interface Income {
  /** Visits, packages, gift cards and months of the club. */
  services: Amounts;
  /** Visits that are paid and still to be done. */
  ahead: Amounts;
  store: Amounts;
  /** Income of the business that stands for nothing of the above. What was borrowed or came back is none. */
  other: Amounts;
  /**
   * The sum of the four groups, so money must not stand in two of them.
   */
  total: number;
}

/** What came in. Each amount counts on the day of its visit or sale; gift cards and the club on that of their payment. */
export function incomeOf(records: MoneyRecords, period: Period): Income {
  const visits = records.appointments
    .filter(({ date }) => isWithin(period, date))
    .map((record) => ({ record, money: visitMoney(record) }));
  // Both calls go over the same visits, each taking another part of the money, so one visit can
  // count in services and in ahead without counting twice.
  const ofVisits = (part: 'received' | 'ahead') =>
    visits.map(({ record, money }): MoneyRow => ({
      kind: 'visit',
      record,
      date: record.date,
      amount: money[part],
      clientId: record.clientId,
    }));
  const services = amounts([...ofVisits('received'), ...paidAhead(records, period)]);
  const ahead = amounts(ofVisits('ahead'));
  const store = amounts(salesIn(records, period));
  const other = amounts(otherIncome(records, period));
  return {
    services,
    ahead,
    store,
    other,
    total: sum([services, ahead, store, other].map(({ total }) => total)),
  };
}

/** The part of it that one kind of service brought. */
export const incomeBy = (records: MoneyRecords, period: Period, wanted: MoneyKind): Amounts =>
  amounts(incomeOf(records, period).services.rows.filter(({ kind }) => kind === wanted));

/**
 * Services other than visits. Despite the name, these rows go into services and not into ahead.
 */
function paidAhead(
  { packages, appointments, gifts, clients, club }: MoneyRecords,
  period: Period,
): MoneyRow[] {
  const sold = packages
    .map((record) => ({ record, date: soldOn(record) }))
    .filter(({ date }) => isWithin(period, date));
  // The appointments are not cut to the period: a session outside it can still bear on a package
  // sold inside it.
  const bySession = paidBySession(
    sold.map(({ record }) => record),
    appointments,
  );
  return [
    ...sold.map(({ record, date }): MoneyRow => {
      // The day from soldOn decides the period: a package sold in March and paid in April counts
      // in March.
      const { received: amount } = soldMoney(record, bySession.get(record.id));
      return { kind: 'package', record, date, amount, clientId: record.clientId };
    }),
    ...gifts
      .filter(({ soldAt }) => isWithin(period, soldAt))
      .map((record): MoneyRow => {
        const { received: amount } = soldMoney(record);
        // With no client of that name, or with two, the amount still counts, but for nobody.
        const clientId = buyerOf(record, clients)?.id ?? null;
        return { kind: 'gift', record, date: record.soldAt, amount, clientId };
      }),
    ...club.flatMap((record) =>
      record.payments
        .filter(({ paidAt }) => isWithin(period, paidAt))
        .map(({ month, paidAt: date, amount }): MoneyRow => ({
          kind: 'club',
          record,
          month,
          date,
          amount,
          clientId: record.clientId,
        })),
    ),
  ];
}

/**
 * A sale without a client stays in with null, while debtsOf leaves it out.
 */
const salesIn = ({ sales }: MoneyRecords, period: Period): MoneyRow[] =>
  sales
    .filter(({ date }) => isWithin(period, date))
    .map((record) => ({
      kind: 'sale',
      record,
      date: record.date,
      amount: soldMoney(record).received,
      clientId: record.clientId ?? null,
    }));

const otherIncome = ({ txs }: MoneyRecords, period: Period): MoneyRow[] =>
  txs
    .filter(
      (entry) =>
        entry.type === 'receita' &&
        entry.scope === 'negocio' &&
        isWithin(period, entry.date) &&
        isRevenue(entry.category) &&
        isEarnedOrSpent(entry),
    )
    .map((record) => ({
      kind: 'entry',
      record,
      date: record.date,
      amount: ownAmount(record),
      clientId: null,
    }));
