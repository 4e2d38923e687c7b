import { isPaidAhead } from '@/lib/agenda/byItself';
import type { Package } from '@/lib/clientes/pacotes/records';
import { besideAdvance } from '@/lib/cobrancas/deposit';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { Appointment } from '@/lib/data/records';
import { roundCents } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';

import { paidAtTill, soFar } from './parts';

type Sold =
  | Pick<Sale, 'total' | 'paid' | 'parts' | 'canceled'>
  | Pick<Package, 'price' | 'paid' | 'parts'>
  | Pick<GiftCard, 'amount' | 'paid'>;

/**
 * What came in for something sold, and what is owed for it, in reais. `bySession` is what was paid for single sessions of
 * a package that is not paid as a whole.
 */
export function soldMoney(sold: Sold, bySession = 0): { received: number; due: number } {
  if ('canceled' in sold && sold.canceled) return { received: 0, due: 0 };
  const price = 'total' in sold ? sold.total : 'price' in sold ? sold.price : sold.amount;
  const parts = 'parts' in sold ? sold.parts : null;
  const received = sold.paid ? price : Math.min(price, soFar(parts, price) + bySession);
  return { received: roundCents(received), due: roundCents(price - received) };
}

/** Whether a sale at the till has paid this visit, and the client still owes that sale. */
export const isOnCredit = ({ parts }: Pick<Appointment, 'parts'>, sales: readonly Sale[]): boolean =>
  paidAtTill(parts).some(([id]) => sales.some((sale) => sale.id === id && soldMoney(sale).due > 0));

/** What single sessions have not paid of a package's price. */
export const besideSessions = (sold: Package, visits: readonly Appointment[]): number =>
  roundCents(sold.price - (paidBySession([{ ...sold, paid: false }], visits).get(sold.id) ?? 0));

/** What was paid session by session, for each package that is still to be paid. */
export function paidBySession(
  packages: readonly Package[],
  visits: readonly Appointment[],
): ReadonlyMap<string, number> {
  const paid = new Map(packages.filter((sold) => !sold.paid).map(({ id }) => [id, 0]));
  if (paid.size === 0) return paid;
  for (const visit of visits) {
    const before = paid.get(visit.packageId ?? '');
    // One that was covered while the package was paid brought nothing itself: its list is empty.
    if (before === undefined || visit.payment !== 'Pago' || !isPaidAhead(visit) || visit.parts?.length === 0)
      continue;
    paid.set(visit.packageId!, roundCents(before + besideAdvance(visit)));
  }
  return paid;
}
