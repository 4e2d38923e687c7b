import { compare } from '@/lib/format/compare';
import { sharedWith } from '@/lib/pessoal/contas/payment';
import type { FinTransaction } from '@/lib/pessoal/records';

import { norm } from '../../leitura/text';
import type { StatementLine } from '../../records';
import type { ImportContext } from '../records';

import { dayNumber, indexByAmount } from './amountIndex';
import { isAt } from './batchesAt';
import { isToldByOther, linkedKey } from './joinedTransfer';
import { DAYS_LATER, names } from './typedRoughly';

/**
 * The lines that are there already as an entry: typed by hand, or imported from a file of another format, which has
 * other keys. Each entry stands for one line, and none for a line that is known by its key.
 */
export function likeEntries(
  rows: readonly StatementLine[],
  isKnown: (row: StatementLine) => boolean,
  { txs, accountId, cardId, knownKeys }: Pick<ImportContext, 'txs' | 'accountId' | 'cardId' | 'knownKeys'>,
): Map<StatementLine, FinTransaction> {
  const keys = new Set(rows.map(({ key }) => key));
  const entries = txs
    .filter((entry) => isAt({ accountId, cardId }, entry))
    // What somebody still owes of a bill is paid by its line, and a move that the other account has told of is joined with it.
    .filter((entry) => (entry.paid || !sharedWith(entry)) && !isToldByOther(entry, knownKeys))
    // Of these the file has the very line.
    .filter(({ importId, matchRef }) => !keys.has(importId ?? '') && !keys.has(linkedKey(matchRef) ?? ''))
    .sort((a, b) => compare(a.date, b.date));
  const isIn = ({ type, toAccountId }: FinTransaction) =>
    type === 'receita' || (type === 'transferencia' && toAccountId === accountId);
  const near = indexByAmount(
    entries,
    (entry) => (isIn(entry) ? entry.amount : -entry.amount),
    ({ date }) => date,
  );

  const taken = new Set<FinTransaction>();
  const found = new Map<StatementLine, FinTransaction>();
  const take = (
    row: StatementLine,
    isMeant: (entry: FinTransaction) => boolean,
    days: readonly [number, number] = [-1, 1],
  ) => {
    const day = dayNumber(row.date);
    const like = near(row.amount, day + days[0], day + days[1]).find(
      ({ item }) => !taken.has(item) && isLike(item, row) && isMeant(item),
    )?.item;
    if (!like) return;
    taken.add(like);
    found.set(row, like);
  };
  // Day by day: who takes the first entry that fits leaves the others to later lines.
  const fresh = rows.filter((row) => !isKnown(row)).sort((a, b) => compare(a.date, b.date));
  for (const row of fresh) take(row, (entry) => names(row, entry));
  for (const row of fresh) if (!found.has(row)) take(row, () => true);
  // A move that was typed days later has no line of its own that could correct it: it knows both accounts.
  const isTypedMove = ({ type, importId }: FinTransaction) => type === 'transferencia' && !importId;
  for (const row of fresh) if (!found.has(row)) take(row, isTypedMove, [2, DAYS_LATER]);
  return found;
}

function isLike(entry: FinTransaction, row: StatementLine): boolean {
  if (entry.installment && row.installment && entry.installment !== row.installment) return false;
  // Of a transfer, the key may be that of the other account's line.
  const isOneSided = !entry.accountId || !entry.toAccountId;
  if (!entry.importId || !isOneSided || formatOf(entry.importId) !== formatOf(row.key)) return true;
  // Files of one format give a movement the same key, but for banks that make up new ids each time.
  return entry.date === row.date && norm(entry.description) === norm(row.description);
}

/** What all keys of a file begin with. A table with ids names their column there, an OFX the account. */
const formatOf = (key: string): string => key.replace(/[^:]*(\|.*)?$/, '');
