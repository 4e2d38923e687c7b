import { isBetweenPeople } from '@/lib/pessoal/automacoes/hasWords';
import type { FinTransaction } from '@/lib/pessoal/records';

import { norm } from '../../leitura/text';
import type { ImportContext } from '../records';
import { TRANSFER } from '../words/guess';
import { isForSomething, isOneMove, placeWords, type Side } from '../words/isOneMove';
import { isCash, ownPlace } from '../words/ownPlace';

import { dayNumber, indexByAmount } from './amountIndex';
import type { Finder, Target } from './finder';
import { isToldByOther } from './joinedTransfer';

/** The other side of a move between two accounts: what left there arrived here, or the other way round. */
export function transferLinks(context: ImportContext): Finder {
  const { txs, accounts, ownNames, holder } = context;
  const nameOf = new Map(accounts.map(({ id, name }) => [id, name]));
  const places = placeWords([...nameOf.values(), ...ownNames, holder ?? '']);
  const near = indexByAmount(
    txs.flatMap((entry) => {
      const side = otherSide(entry, context);
      if (!side) return [];
      const target: Target = {
        kind: 'transfer',
        ids: [entry.id],
        label: ({ row }) =>
          `${TRANSFER} ${row.amount > 0 ? 'vinda de' : 'para'} ${nameOf.get(side.place) ?? 'outra conta'}`,
        becomes: BECOMES,
      };
      return { entry, ...side, target };
    }),
    ({ amount }) => amount,
    ({ entry }) => entry.date,
  );

  return (line, offer) => {
    const { row, tag, type, category } = line;
    const day = dayNumber(row.date);
    const text = norm(row.description);
    const side = { description: row.description, type, category };
    // Of what was put aside the line itself tells where it is.
    const savings = type === 'transferencia' && !isCash(text) ? ownPlace(line, context) : null;
    const found = near(row.amount, day - 2, day + 2).filter(
      ({ day: left, item: { entry, place, isTold } }) =>
        isTold ||
        (left === day && isBetweenTheirs(side, entry)) ||
        (place === savings ? !isForSomething(entry) : isOneMove(side, entry, places)) ||
        // One that is known as a move may still have the name that the line has.
        (entry.type === 'transferencia' && isOneMove(side, { ...entry, type: undefined }, places)),
    );
    if (found.length === 0) return;
    const sign = tag === 'transfer' ? 'own move' : 'move';
    for (const one of found) offer(one.item.target, { sign, days: Math.abs(one.day - day) });
  };
}

/**
 * Whether two lines of one day are a Pix between accounts of the household, whoever is named: a husband is no account's
 * name.
 */
const isBetweenTheirs = (line: Side, entry: FinTransaction): boolean =>
  !!entry.importId &&
  [line, entry].every((side) => isBetweenPeople(norm(side.description)) && !isForSomething(side));

/** Where an entry was on its other side, and the amount of its line here. Null for what moved between no accounts. */
function otherSide(
  entry: FinTransaction,
  { accountId: here, knownKeys }: ImportContext,
): { place: string; amount: number; isTold: boolean } | null {
  const { type, accountId: from, toAccountId: to, amount, cardId, matchRef } = entry;
  // A client's payment, say.
  if (cardId || matchRef) return null;
  const isTold = isToldByOther(entry, knownKeys) && (from === here || to === here);
  const place = isTold
    ? from === here
      ? to
      : from
    : type === 'transferencia' && from && to
      ? null
      : (from ?? to);
  if (!place || place === here) return null;
  const left = type === 'transferencia' ? place === from : type === 'despesa';
  return { place, amount: left ? amount : -amount, isTold };
}

const BECOMES = { type: 'transferencia', category: TRANSFER, tag: 'transfer' } as const;
