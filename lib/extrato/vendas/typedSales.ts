import type { Package } from '@/lib/clientes/pacotes/records';
import type { Appointment } from '@/lib/data/records';
import { iso, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';
import { paymentsOf, type PaidInParts } from '@/lib/negocio/dinheiro/paymentsOf';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';

import { centsOf } from '../conciliacao/match/amountIndex';
import { paidSince } from '../paidSince';
import type { SalesRow } from '../records';

interface Typed {
  sales: readonly Sale[];
  appointments: readonly Appointment[];
  packages?: readonly Package[];
}

/** When an amount may have been charged by card. */
interface Charge {
  amount: number;
  from: Day;
  to: Day;
}

/**
 * Whether a sale of the report is like something that was typed here: each part may have been charged some day from the sale
 * until somebody noted it, and what is still open on its own day. Each is like one sale of the report at most.
 */
export function typedSales({ sales, appointments, packages = [] }: Typed): (row: SalesRow) => boolean {
  const sinceOf = paidSince(sales);
  const charges = [
    ...sales.flatMap((record) =>
      record.canceled || record.note?.startsWith('Importado')
        ? []
        : chargesOf({ kind: 'sale', record }, record.date, record.total, sinceOf(record)),
    ),
    ...appointments.flatMap((record) => {
      const { received, due } = visitMoney(record);
      return record.sample ? [] : chargesOf({ kind: 'visit', record }, record.date, received + due);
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
  return ({ date, gross }) => {
    const same = byAmount.get(centsOf(gross)) ?? [];
    const place = same.findIndex(({ from, to }) => date >= from && date <= to);
    if (place >= 0) same.splice(place, 1);
    return place >= 0;
  };
}

function chargesOf(sold: PaidInParts, date: Day, all: number, since = date): Charge[] {
  const parts = paymentsOf(sold);
  const rest = sum([all, ...parts.map(({ amount }) => -amount)]);
  return [
    ...parts.map(({ on, amount }) => ({ amount, from: on < date ? on : date, to: on < date ? date : on })),
    ...(rest > 0 ? [{ amount: rest, from: since, to: date }] : []),
  ];
}
