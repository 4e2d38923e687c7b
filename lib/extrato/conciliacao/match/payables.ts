import { depositOpen } from '@/lib/cobrancas/deposit';
import type { Day } from '@/lib/format/dates';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { payableAhead } from '@/lib/negocio/dinheiro/expectedIn';
import { feesAhead } from '@/lib/negocio/dinheiro/fees';
import { noRecords, type MoneyRecords, type MoneyRow } from '@/lib/negocio/dinheiro/records';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';

import { depositOf, payableOf, type Payable, type PayableRecords } from './payableOf';
import { receivedWithoutLine } from './received';

/** What is owed, deposits that were asked for, and what came in but has no line yet. Nobody pays for an example. */
export function payablesOf(
  context: PayableRecords,
  /** No earlier visit is looked at: there may be years of them. */
  from: Day = '',
): Payable[] {
  const records = moneyIn(context, from);
  const nameOf = namesOf(context);
  const found = [
    ...[...debtsOf(records).rows, ...feesAhead(records), ...waitingCodes(records)].map((row) =>
      payableOf(row, nameOf(row.clientId)),
    ),
    ...records.appointments
      .filter((visit) => depositOpen(visit) && visitMoney(visit).due === 0)
      .map((visit) => depositOf(visit, nameOf(visit.clientId))),
    ...receivedWithoutLine(records, context, nameOf),
  ];
  return KINDS.flatMap((kind) => found.filter((payable) => payable.kind === kind));
}

/** Booked visits from a day on, which their clients may pay bit by bit. No line is taken for one of them by itself. */
export const bookingsOf = (context: PayableRecords, from: Day): Payable[] =>
  payableAhead(moneyIn(context, from)).map((row) => payableOf(row, namesOf(context)(row.clientId)));

const moneyIn = (context: PayableRecords, from: Day): MoneyRecords => ({
  ...noRecords(context.today),
  ...context,
  appointments: context.appointments.filter(
    // Sessions of a package may have paid a part of it long ago.
    ({ sample, date, packageId }) => !sample && (date >= from || packageId),
  ),
  txs: [],
  expenses: [],
});

function namesOf({ clients }: PayableRecords) {
  const names = new Map(clients.map(({ id, name }) => [id, name]));
  return (clientId: string | null): string => names.get(clientId ?? '') ?? '';
}

export const KINDS: Payable['kind'][] = ['appt', 'sale', 'package', 'gift', 'club'];

/** Unpaid sales without a client, such as codes that were shown at the counter. */
const waitingCodes = ({ sales }: MoneyRecords): MoneyRow[] =>
  sales
    .filter(({ paid, canceled, clientId }) => !paid && !canceled && !clientId)
    .map((record) => ({ kind: 'sale', record, date: record.date, amount: record.total, clientId: null }));
