import type { Package } from '@/lib/clientes/pacotes/records';
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment } from '@/lib/data/records';
import { iso, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';
import { isOfMachine } from '@/lib/loja/sales';
import { paymentsOf, type PaidInParts } from '@/lib/negocio/dinheiro/paymentsOf';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import { ofOneDay } from '@/lib/negocio/receber/waysToPay';
import type { FinTransaction } from '@/lib/pessoal/records';

import { centsOf } from '../conciliacao/match/amountIndex';
import { paidSince } from '../paidSince';
import type { SalesRow } from '../records';

interface Typed {
  sales: readonly Sale[];
  appointments: readonly Appointment[];
  packages?: readonly Package[];
  txs?: readonly FinTransaction[];
}

/** When an amount may have been charged by card. */
interface Charge {
  amount: number;
  clientId: string | null;
  from: Day;
  to: Day;
  /** Of a visit that nobody has marked as received. */
  visitId?: string;
}

/**
 * The sales of the report that are like something typed here: each part may have been charged some day from the sale until
 * somebody noted it, and what is still open on its own day. Each is like one sale of the report at most. What nothing is as
 * high as may be several things that a client has paid at once. With each comes the open visit that it has paid, unless
 * something else of that day is as high.
 */
export function typedSales(
  { sales, appointments, packages = [], txs = [] }: Typed,
  rows: readonly SalesRow[],
): ReadonlyMap<SalesRow, string | undefined> {
  const sinceOf = paidSince(sales);
  const linesOf = groupBy(txs, ({ matchRef }) => matchRef);
  const charges = [
    ...sales.flatMap((record) =>
      record.canceled || isOfMachine(record)
        ? []
        : chargesOf({ kind: 'sale', record }, record.date, record.total, sinceOf(record)),
    ),
    ...appointments.flatMap((record) => {
      const { received, due } = visitMoney(record);
      if (record.sample) return [];
      const { id: visitId, clientId, date } = record;
      return [
        ...withoutLines(
          chargesOf({ kind: 'visit', record }, date, received),
          linesOf.get(`appt:${visitId}`) ?? [],
        ),
        ...(due > 0 ? [{ amount: due, clientId, from: date, to: date, visitId }] : []),
      ];
    }),
    ...packages.flatMap((record) => {
      const { received, due } = soldMoney(record);
      return chargesOf({ kind: 'package', record }, iso(new Date(record.createdAt)), received + due);
    }),
  ];
  const byAmount = new Map<number, Charge[]>();
  for (const charge of charges) {
    const cents = centsOf(charge.amount);
    byAmount.set(cents, [...(byAmount.get(cents) ?? []), charge]);
  }
  const taken = new Set<Charge>();
  const free = (some: readonly Charge[], { date }: SalesRow) =>
    some.filter((charge) => date >= charge.from && date <= charge.to && !taken.has(charge));
  const asHigh = (row: SalesRow) => free(byAmount.get(centsOf(row.gross)) ?? [], row);
  const alone = rows.flatMap((row) => {
    const [charge] = asHigh(row);
    if (charge) taken.add(charge);
    return charge ? { row, charge } : [];
  });
  const typed = new Map(
    alone.map(({ row, charge }) => [row, asHigh(row).length === 0 ? charge.visitId : undefined]),
  );
  const ofClients = charges.filter(({ clientId }) => clientId);
  for (const row of rows) {
    if (typed.has(row)) continue;
    const near = free(ofClients, row).map((charge) => ({ charge, kind: '', date: row.date, ...charge }));
    const paid = ofOneDay(near, () => undefined).find(
      (some) => centsOf(sum(some.map(({ amount }) => amount))) === centsOf(row.gross),
    );
    if (!paid) continue;
    typed.set(row, undefined);
    for (const { charge } of paid) taken.add(charge);
  }
  return typed;
}

/** What came by Pix was not charged by card: at one price for all, another client was. */
function withoutLines(charges: Charge[], lines: readonly FinTransaction[]): Charge[] {
  const left = [...charges];
  for (const line of lines) {
    const place = left.findIndex(({ amount }) => centsOf(amount) === centsOf(line.amount));
    if (place >= 0) left.splice(place, 1);
  }
  return left;
}

function chargesOf(sold: PaidInParts, date: Day, all: number, since = date): Charge[] {
  const parts = paymentsOf(sold);
  const rest = sum([all, ...parts.map(({ amount }) => -amount)]);
  const { clientId = null } = sold.record;
  return [
    ...parts.map(({ on, amount }) => ({
      ...{ amount, clientId },
      ...(on < date ? { from: on, to: date } : { from: date, to: on }),
    })),
    ...(rest > 0 ? [{ amount: rest, clientId, from: since, to: date }] : []),
  ];
}
