import { soldOn } from '@/lib/clientes/pacotes/packageSales';
import { compare } from '@/lib/format/compare';
import { sum } from '@/lib/format/money';
import { fold } from '@/lib/format/search';

import { buyerOf } from './buyer';
import { feesUntil } from './fees';
import { isWithin, type Period } from './period';
import { amounts, type Amounts, type MoneyKind, type MoneyRecords, type MoneyRow } from './records';
import { paidBySession, soldMoney } from './soldMoney';
import { visitMoney } from './visitMoney';

/**
 * What is owed to the business, the oldest first. A sale without a client is nobody's debt, and who was deleted can't
 * be asked for a package or the club.
 */
export function debtsOf(records: MoneyRecords): Amounts {
  const { appointments, gifts, sales, clients, today } = records;
  const known = new Set(clients.map(({ id }) => id));
  const packages = records.packages.filter(({ paid, clientId }) => !paid && known.has(clientId));
  const bySession = paidBySession(packages, appointments);
  const rows: MoneyRow[] = [
    // Of years of visits nearly all are paid.
    ...appointments
      .filter(({ payment }) => payment !== 'Pago')
      .map((record): MoneyRow => {
        const { date, clientId } = record;
        return { kind: 'visit', record, date, amount: visitMoney(record).due, clientId };
      }),
    ...packages.map((record): MoneyRow => {
      const date = soldOn(record);
      const { due: amount } = soldMoney(record, bySession.get(record.id));
      return { kind: 'package', record, date, amount, clientId: record.clientId };
    }),
    ...gifts.map((record): MoneyRow => {
      const clientId = buyerOf(record, clients)?.id ?? null;
      return { kind: 'gift', record, date: record.soldAt, amount: soldMoney(record).due, clientId };
    }),
    ...feesUntil(records, today),
    ...sales
      .filter(({ clientId }) => clientId)
      .map((record): MoneyRow => {
        const { date, clientId = null } = record;
        return { kind: 'sale', record, date, amount: soldMoney(record).due, clientId };
      }),
  ];
  const { rows: owed, total } = amounts(rows);
  return { rows: owed.sort((a, b) => compare(a.date, b.date)), total };
}

/** The part of it that is for one kind of service. */
export const owedBy = (debts: Amounts, wanted: MoneyKind): Amounts =>
  amounts(debts.rows.filter(({ kind }) => kind === wanted));

/** What the services of those days are still to bring: a sale of the shop is none of them. */
export const owedForServices = (records: MoneyRecords, period: Period): Amounts =>
  amounts(debtsOf(records).rows.filter(({ kind, date }) => kind !== 'sale' && isWithin(period, date)));

/** Somebody who owes, with all that is owed. */
export interface Debtor extends Amounts {
  /** Null for the buyer of a gift card who is no client. */
  clientId: string | null;
  /** Empty when nobody knows it. */
  name: string;
}

/** Who owes most comes first. */
export function debtorsOf(debts: Amounts, clients: MoneyRecords['clients']): Debtor[] {
  const names = new Map(clients.map(({ id, name }) => [id, name]));
  const debtors = new Map<string, Debtor>();
  for (const row of debts.rows) {
    const { clientId } = row;
    const buyer = row.kind === 'gift' ? (row.record.buyer ?? '') : '';
    const key = clientId ?? `buyer ${fold(buyer) || row.record.id}`;
    const name = names.get(clientId ?? '') ?? buyer;
    const { rows, total } = debtors.get(key) ?? { rows: [], total: 0 };
    debtors.set(key, { clientId, name, rows: [...rows, row], total: sum([total, row.amount]) });
  }
  return [...debtors.values()].sort((a, b) => b.total - a.total);
}
