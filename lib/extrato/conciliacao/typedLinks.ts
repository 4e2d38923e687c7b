/*
 * Links a statement line to a paid entry that was typed without account, card, bill or other tie.
 * Candidates are indexed by signed amount once; the returned finder looks one day to either side
 * and offers what it finds with a sign and the distance in days.
 */
import { compare } from '@/lib/format/compare';
import type { FinTransaction } from '@/lib/pessoal/records';

import { dayNumber, indexByAmount } from './amountIndex';
import type { Finder } from './finder';
import { names } from './likeEntries';
import { paidCard } from './paidCard';
import type { ImportContext } from './records';

/** Entries that were typed before there was an account. Their line tells which one the money went through. */
export function typedLinks(context: ImportContext): Finder {
  // Signs go the way of the line here: a typed expense of 50 is kept as -50. The filter has made a
  // new list, so sorting leaves `existing` in its order.
  const near = indexByAmount(
    context.existing.filter(isTyped).sort((a, b) => compare(a.date, b.date)),
    ({ type, amount }) => (type === 'receita' ? amount : -amount),
    ({ date }) => date,
  );
  return (line, offer) => {
    const { row, type, dup } = line;
    if (dup || type === 'transferencia' || paidCard(line, context)) return;
    const day = dayNumber(row.date);
    for (const { item, ...found } of near(row.amount, day - 1, day + 1)) {
      const { id, description, category, scope } = item;
      const target = {
        kind: 'paid' as const,
        ids: [id],
        label: () => `${row.amount > 0 ? 'Receita' : 'Despesa'}: ${description} · já lançada`,
        becomes: { ...(category && { category }), scope },
      };
      // The name changes only the sign, not whether the entry is offered: an equal amount on a
      // near day is enough for 'typed'.
      const sign = !names(row, item)
        ? 'typed'
        : row.amount > 0
          ? 'earned, by its name'
          : 'typed, by its name';
      offer(target, { sign, days: Math.abs(day - found.day) });
    }
  };
}

/** What the business earns is known by what was sold. */
const isTyped = ({ type, scope, paid, ...entry }: FinTransaction): boolean =>
  paid &&
  (type === 'despesa' || (type === 'receita' && scope === 'pessoal')) &&
  ![entry.accountId, entry.cardId, entry.billId, entry.importId, entry.matchRef].some(Boolean);
