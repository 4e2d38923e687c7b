import { groupBy } from '@/lib/data/groupBy';
import type { Client } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { diffDays } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { fold } from '@/lib/format/search';
import { inOrder } from '@/lib/negocio/receber/settledBy';

import { linkOf } from './linkOf';
import { slotOf } from './payableLinks';
import { earned, type Payable } from './payableOf';
import { payerFinder } from './payers';
import type { PreviewLine } from './records';
import { DAYS, DAYS_BY_NAME } from './whenPaid';

/**
 * Links the lines that pay a part of what the client owes whom they name, or several debts at once: the oldest first, the
 * last of them in part. What was noted as received after the line's day was open on that day, and may have come bit by
 * bit. More than is owed is an income of its own. Notes in `taken` what got a line.
 */
export function linkParts(
  lines: PreviewLine[],
  payables: readonly Payable[],
  people: readonly Client[],
  taken: Set<string>,
): void {
  const open = groupBy(
    // Of each what is left is noted here.
    payables.flatMap((one) => (one.clientId && !one.isDeposit ? { ...one } : [])),
    ({ clientId }) => clientId,
  );
  if (open.size === 0) return;

  // To look for names in each of thousands of lines takes seconds.
  const debtors = new Set(people.flatMap(({ id, name }) => (open.has(id) ? fold(firstName(name)) : [])));
  const mayName = (text: string) =>
    fold(text)
      .split(/[^a-z0-9]+/)
      .some((word) => debtors.has(word));
  const names = new Map(people.map(({ id, name }) => [id, name]));
  const byDay = lines
    .map((line, place) => ({ line, place }))
    .filter(
      ({ line: { row, type, match, dup } }) =>
        row.amount > 0 && !match && type === 'receita' && dup !== 'repetido' && mayName(row.description),
    )
    .sort((a, b) => compare(a.line.row.date, b.line.row.date));

  const payersOf = payerFinder(people);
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
    lines[place] = { ...line, ...earned(paid[0]![0]), match: linkOf(paid, names.get(payer!) ?? '') };
    for (const [payable, amount] of paid) {
      taken.add(slotOf(payable));
      payable.amount = roundCents(payable.amount - amount);
    }
  }
}
