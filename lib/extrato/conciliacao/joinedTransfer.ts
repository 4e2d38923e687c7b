import { cut } from '@/lib/format/cut';
import type { FinTransaction } from '@/lib/pessoal/records';

import { TRANSFER } from './guess';

const LINKED = 'transfer:';

/**
 * What an entry of another account becomes when a line of this account turns out to be its other side. What left there
 * arrived here, and the other way round.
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
    accountId: entry.type === 'despesa' ? entry.accountId : accountId,
    toAccountId: entry.type === 'despesa' ? accountId : entry.accountId,
    // Both banks have seen it.
    paid: true,
    matchRef: cut(LINKED + key, 120),
    batchId: entry.batchId || batchId,
  }) satisfies Partial<FinTransaction>;

/** The key of the line that an entry was joined with. */
export const linkedKey = (matchRef?: string | null): string | undefined =>
  matchRef?.startsWith(LINKED) ? matchRef.slice(LINKED.length) : undefined;
