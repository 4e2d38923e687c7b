import { compare } from '@/lib/format/compare';
import { sum } from '@/lib/format/money';

import { dayNumber } from './amountIndex';
import { linkOf } from './linkOf';
import type { Matching } from './matching';
import { slotOf } from './payableLinks';
import { earned } from './payableOf';
import { isIn, whenPaid } from './whenPaid';

/** Nobody pays a month in more parts. */
const MOST = 3;

/**
 * Links the lines of a member that only together come to a month of the club.
 * A part of a month pays nothing.
 */
export function linkFees({ lines, payables, people: { nameOf, payersOf }, taken }: Matching): void {
  const fees = payables
    .filter((payable) => payable.kind === 'club' && !taken.has(slotOf(payable)))
    .sort((a, b) => compare(a.date, b.date));
  if (fees.length === 0) return;
  const members = new Set(fees.map(({ clientId }) => clientId));
  const places = new Map<string, number[]>();
  for (const [place, { row, type, match, dup }] of lines.entries()) {
    if (row.amount <= 0 || match || dup || type !== 'receita') continue;
    const [member, another] = payersOf(row.description, members).named;
    if (member && !another) places.set(member, [...(places.get(member) ?? []), place]);
  }

  for (const fee of fees) {
    const { clientId, amount, pays } = fee;
    const { byName } = whenPaid(fee);
    const open = (places.get(clientId ?? '') ?? [])
      .map((place) => ({ place, line: lines[place]! }))
      .filter(
        ({ line: { match, row } }) => !match && row.amount < amount && isIn(byName, dayNumber(row.date)),
      );
    const parts = comingTo(amount, open, ({ line }) => line.row.amount);
    if (!parts) continue;
    taken.add(slotOf(fee));
    const together = parts.map(({ line }) => line.i);
    for (const { place, line } of parts) {
      const link = linkOf([{ row: fee, amount: line.row.amount }], nameOf(clientId));
      // The month is paid once: on the day of the last of them.
      const match = { ...link, pays: line.i === together.at(-1) ? pays : [], together };
      lines[place] = { ...line, ...earned(fee), match };
    }
  }
}

/** The first few items that come to an amount. */
function comingTo<Item>(
  amount: number,
  items: readonly Item[],
  amountOf: (item: Item) => number,
  most = MOST,
): Item[] | null {
  for (const [place, item] of items.entries()) {
    const left = sum([amount, -amountOf(item)]);
    if (left === 0) return [item];
    const others = left > 0 && most > 1 && comingTo(left, items.slice(place + 1), amountOf, most - 1);
    if (others) return [item, ...others];
  }
  return null;
}
