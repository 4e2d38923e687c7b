import type { Sides } from '@/lib/data/documents/documentRows';
import { diffDays } from '@/lib/format/dates';

import { nextDueAfter } from './bills';
import type { FinBill } from './records';

/**
 * One phone has paid a bill, and the other, not knowing, has moved its due day: the day it moved to is paid all the same.
 * Where that one had paid it, too, the day it moved is the next one, which stays due.
 */
export function paidAndMoved(
  _joined: FinBill,
  { mine, theirs, before }: Sides<FinBill>,
): Partial<Pick<FinBill, 'recurrence' | 'nextDue' | 'active'>> {
  if (!before || mine.nextDue === theirs.nextDue) return {};
  for (const [payer, mover] of [
    [mine, theirs],
    [theirs, mine],
  ] as const) {
    const paid = daysPaid(before, payer);
    if (paid === 0 || mover.nextDue === before.nextDue || daysPaid(before, mover) > 0) continue;
    const { recurrence, active } = mover;
    if (recurrence === 'unica') return { recurrence, nextDue: mover.nextDue, active: false };
    const left = Math.max(0, paid - daysPassed(before, mover));
    return { recurrence, nextDue: later(mover, left).nextDue, active };
  }
  return {};
}

/** On how many due days a bill was paid since, as far as its next one tells. */
function daysPaid(before: FinBill, now: FinBill): number {
  if (before.recurrence === 'unica') return Number(before.active && !now.active);
  let days = 0;
  let bill = before;
  for (; bill.nextDue < now.nextDue; days += 1) bill = later(bill, 1);
  return bill.nextDue === now.nextDue ? days : 0;
}

/** How many due days lie behind the one that a bill was moved to, which is nearer to the next than to them. */
function daysPassed(before: FinBill, moved: FinBill): number {
  const next = later(before, 1);
  const isNearer = diffDays(moved.nextDue, before.nextDue) > diffDays(next.nextDue, moved.nextDue);
  return isNearer ? 1 + daysPassed(next, moved) : 0;
}

const later = (bill: FinBill, days: number): FinBill =>
  days === 0 ? bill : later({ ...bill, nextDue: nextDueAfter(bill) }, days - 1);
