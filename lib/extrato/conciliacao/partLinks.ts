import { groupBy } from '@/lib/data/groupBy';
import { compare } from '@/lib/format/compare';
import { diffDays } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { inOrder } from '@/lib/negocio/receber/settledBy';

import { linkOf } from './linkOf';
import type { Matching } from './matching';
import { slotOf } from './payableLinks';
import { earned } from './payableOf';
import { DAYS, DAYS_BY_NAME } from './whenPaid';

/**
 * Links the lines that pay a part of what the client owes whom they name, or several debts at once: the oldest first, the
 * last of them in part. What was noted as received after the line's day was open on that day, and may have come bit by
 * bit. More than is owed is an income of its own.
 */
export function linkParts({ lines, payables, people: { nameOf, payersOf }, taken }: Matching): void {
  const open = groupBy(
    // Of each what is left is noted here.
    payables.flatMap((one) => (one.clientId && !one.isDeposit && !taken.has(slotOf(one)) ? { ...one } : [])),
    ({ clientId }) => clientId,
  );
  if (open.size === 0) return;

  const byDay = lines
    .map((line, place) => ({ line, place }))
    .filter(
      ({ line: { row, type, match, dup } }) =>
        row.amount > 0 && !match && type === 'receita' && dup !== 'repetido',
    )
    .sort((a, b) => compare(a.line.row.date, b.line.row.date));

  const owners = new Set(open.keys());
  for (const { line, place } of byDay) {
    const { row } = line;
    const [payer, another] = payersOf(row.description, owners).named;
    const owed = (payer && !another && open.get(payer)) || [];
    const near = owed
      .filter(({ amount, day, notedOn, isReceived }) => {
        const days = diffDays(row.date, day);
        const wasOpen = !isReceived || (notedOn !== undefined && row.date <= notedOn);
        return amount > 0 && wasOpen && days >= -DAYS && days <= DAYS_BY_NAME;
      })
      .sort((a, b) => compare(a.day, b.day));
    // A line either pays or shows what was noted, and the oldest says which is tried first.
    const paid = [near[0]?.isReceived ?? false, !near[0]?.isReceived]
      .map((isReceived) =>
        inOrder(
          near.filter((one) => one.isReceived === isReceived),
          row.amount,
        ),
      )
      .find(Boolean);
    if (!paid) continue;
    lines[place] = { ...line, ...earned(paid[0]![0]), match: linkOf(paid, nameOf(payer!)) };
    for (const [payable, amount] of paid) {
      taken.add(slotOf(payable));
      payable.amount = roundCents(payable.amount - amount);
    }
  }
}
