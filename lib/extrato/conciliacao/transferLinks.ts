/*
 * Finds, for a statement line, entries of other accounts that are the opposite side of the same
 * move, and offers each with a score. Candidates are filtered and indexed by amount once; the
 * returned finder then asks that index line by line. An offered target turns the line into a
 * transfer.
 */
import { norm } from '../leitura/text';

import { dayNumber, indexByAmount } from './amountIndex';
import type { Finder, Target } from './finder';
import { TRANSFER } from './guess';
import { isOneMove, placeWords } from './isOneMove';
import type { ImportContext } from './records';

/** The other side of a move between two accounts: what left there arrived here, or the other way round. */
export function transferLinks({ existing, accountId, accounts, ownNames, holder }: ImportContext): Finder {
  const nameOf = new Map(accounts.map(({ id, name }) => [id, name]));
  const places = placeWords([...nameOf.values(), ...ownNames, holder ?? '']);
  const others = existing.filter(
    (entry) =>
      entry.accountId &&
      entry.accountId !== accountId &&
      entry.type !== 'transferencia' &&
      !entry.cardId &&
      // A client's payment, say, moved between no accounts.
      !entry.matchRef,
  );
  // The sign is turned round: 300 that left the savings are kept as +300, the amount of the line
  // that brings them here.
  const near = indexByAmount(
    others.map((entry) => ({
      entry,
      target: {
        kind: 'transfer',
        ids: [entry.id],
        label: ({ row }) =>
          `${TRANSFER} ${row.amount > 0 ? 'vinda de' : 'para'} ${nameOf.get(entry.accountId!) ?? 'outra conta'}`,
        becomes: BECOMES,
      } satisfies Target,
    })),
    ({ entry: { type, amount } }) => (type === 'despesa' ? amount : -amount),
    ({ entry }) => entry.date,
  );

  return ({ row, tag, type, category }, offer) => {
    const day = dayNumber(row.date);
    const side = { description: row.description, type, category };
    const found = near(row.amount, day - 2, day + 2).filter(({ item }) =>
      isOneMove(side, item.entry, places),
    );
    if (found.length === 0) return;
    // Scores run from 3 to 9: two days apart without a hint is 5 - 2 = 3; tagged as a transfer,
    // with "pix" in the text and on the same day, is 5 + 3 + 1 = 9.
    const likely = 5 + (tag === 'transfer' ? 3 : 0) + (/pix|transf|ted/.test(norm(row.description)) ? 1 : 0);
    for (const one of found) offer(one.item.target, likely - Math.abs(one.day - day));
  };
}

const BECOMES = { type: 'transferencia', category: TRANSFER, tag: 'transfer' } as const;
