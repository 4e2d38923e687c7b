import type { Client } from '@/lib/data/records';
import { diffDays } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { FEE_DAYS_AHEAD } from '@/lib/negocio/dinheiro/fees';

import { linkOf } from './linkOf';
import { DAYS_BY_NAME, slotOf } from './payableLinks';
import { earned, type Payable } from './payableOf';
import { namer } from './payers';
import type { PreviewLine } from './records';

/** More lines than that pay no month. */
const MOST = 3;

/** Links the lines of a member that come to a month of the club together. A part of a month pays nothing. */
export function linkFees(
  linked: PreviewLine[],
  payables: readonly Payable[],
  people: readonly Client[],
  taken: Set<string>,
): void {
  const fees = payables.filter(({ kind }) => kind === 'club').sort((a, b) => (a.day < b.day ? -1 : 1));
  if (fees.length === 0) return;
  const names = new Map(people.map(({ id, name }) => [id, name]));
  const members = [...new Set(fees.map(({ clientId }) => clientId))];
  const whoseOf = namer(people);
  const byMember = new Map<string, number[]>();
  for (const [place, { row, type, match, dup }] of linked.entries()) {
    if (row.amount <= 0 || match || type !== 'receita' || dup) continue;
    const { named, isSure } = whoseOf(row.description, members);
    const [owner] = named;
    if (isSure && owner) byMember.set(owner, [...(byMember.get(owner) ?? []), place]);
  }
  for (const fee of fees) {
    const open = (byMember.get(fee.clientId ?? '') ?? []).filter((place) => {
      const { row, match } = linked[place]!;
      const days = diffDays(row.date, fee.day);
      return !match && row.amount < fee.amount && days >= -FEE_DAYS_AHEAD && days <= DAYS_BY_NAME;
    });
    const parts = adding(open, fee.amount, (place) => linked[place]!.row.amount);
    if (!parts) continue;
    taken.add(slotOf(fee));
    const last = parts.at(-1)!;
    for (const place of parts) {
      const line = linked[place]!;
      const link = linkOf([[fee, line.row.amount]], names.get(fee.clientId ?? '') ?? '');
      // The month is paid once, on the day of the last of them.
      const match = {
        ...link,
        pays: place === last ? fee.pays : [],
        together: parts.map((one) => linked[one]!.i),
      };
      linked[place] = { ...line, ...earned(fee), match };
    }
  }
}

/** The first items that come to an amount together, two or three. */
function adding<Item>(
  items: readonly Item[],
  amount: number,
  amountOf: (item: Item) => number,
  most = MOST,
): Item[] | undefined {
  for (const [place, item] of items.entries()) {
    const left = sum([amount, -amountOf(item)]);
    if (left === 0) return [item];
    const rest = left > 0 && most > 1 ? adding(items.slice(place + 1), left, amountOf, most - 1) : undefined;
    if (rest) return [item, ...rest];
  }
  return undefined;
}
