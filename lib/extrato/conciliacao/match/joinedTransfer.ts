import { cut } from '@/lib/format/cut';
import type { FinTransaction } from '@/lib/pessoal/records';

import { TRANSFER } from '../words/guess';

const LINKED = 'transfer:';

/**
 * What an entry of another account becomes when a line of this account turns out to be its other side. What left there
 * arrived here, and the other way round. A move that was known from there keeps what it says of both.
 */
export const joinedTransfer = (
  entry: FinTransaction,
  accountId: string | null,
  key: string,
  batchId?: string | null,
) =>
  ({
    type: 'transferencia',
    category: TRANSFER,
    accountId: entry.type === 'receita' ? accountId : (entry.accountId ?? accountId),
    toAccountId: entry.type === 'receita' ? entry.accountId : (entry.toAccountId ?? accountId),
    // Both banks have seen it.
    paid: true,
    matchRef: cut(LINKED + key, 120),
    batchId: entry.batchId || batchId,
  }) satisfies Partial<FinTransaction>;

/** The key of the line that an entry was joined with. */
export const linkedKey = (matchRef?: string | null): string | undefined =>
  matchRef?.startsWith(LINKED) ? matchRef.slice(LINKED.length) : undefined;

/** Whether a move between two accounts is known from a line of the other one, and its line here is still to come. */
export const isToldByOther = (
  { type, accountId, toAccountId, importId, matchRef }: FinTransaction,
  knownHere: ReadonlySet<string>,
): boolean =>
  type === 'transferencia' &&
  !!accountId &&
  !!toAccountId &&
  !!importId &&
  !matchRef &&
  !knownHere.has(importId);
