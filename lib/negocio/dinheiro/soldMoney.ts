import { isPaidAhead } from '@/lib/agenda/byItself';
import type { Package } from '@/lib/clientes/pacotes/records';
import { amountDue } from '@/lib/cobrancas/deposit';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { Appointment } from '@/lib/data/records';
import { roundCents } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';

type Sold =
  | Pick<Sale, 'total' | 'paid' | 'canceled'>
  | Pick<Package, 'price' | 'paid'>
  | Pick<GiftCard, 'amount' | 'paid'>;

/**
 * What came in for something sold, and what is owed for it, in reais. `inParts` is what was paid for single sessions of
 * a package that is not paid as a whole.
 */
export function soldMoney(sold: Sold, inParts = 0): { received: number; due: number } {
  if ('canceled' in sold && sold.canceled) return { received: 0, due: 0 };
  const price = 'total' in sold ? sold.total : 'price' in sold ? sold.price : sold.amount;
  const received = sold.paid ? price : Math.min(price, inParts);
  return { received: roundCents(received), due: roundCents(price - received) };
}

/** What was paid session by session, for each package that is still to be paid. */
export function paidInParts(
  packages: readonly Package[],
  visits: readonly Appointment[],
): ReadonlyMap<string, number> {
  const parts = new Map(packages.filter(({ paid }) => !paid).map(({ id }) => [id, 0]));
  if (parts.size === 0) return parts;
  for (const visit of visits) {
    const before = parts.get(visit.packageId ?? '');
    if (before === undefined || visit.payment !== 'Pago' || !isPaidAhead(visit)) continue;
    parts.set(visit.packageId!, roundCents(before + amountDue(visit)));
  }
  return parts;
}
