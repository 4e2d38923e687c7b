import type { FinTransaction } from '@/lib/pessoal/records';

import type { ImportBatch } from '../../records';
import type { ImportContext } from '../records';

type Place = Pick<ImportContext, 'accountId' | 'cardId'>;

/**
 * The statements that were imported into an account, or the invoices of a card. Lines are only compared with these: two
 * accounts of one bank have the same fee on the same day.
 */
export function batchesAt(
  { accountId, cardId }: Place,
  batches: readonly ImportBatch[],
  entries: readonly FinTransaction[],
): ImportBatch[] {
  const statements = batches.filter(({ kind, undone }) => kind === 'extrato' && !undone);
  if (!cardId) return statements.filter((batch) => (batch.accountId ?? null) === (accountId ?? null));
  // An invoice is known by its entries.
  const ofOthers = new Set(
    entries.flatMap((entry) => (entry.cardId && entry.cardId !== cardId ? entry.id : [])),
  );
  return statements.filter((batch) => !batch.accountId && !batch.txIds.some((id) => ofOthers.has(id)));
}

/** Whether an entry is of an account, or was bought with a card. */
export const isAt = ({ accountId, cardId }: Place, entry: FinTransaction): boolean =>
  cardId
    ? entry.cardId === cardId && !entry.accountId
    : !!accountId && (entry.accountId === accountId || entry.toAccountId === accountId);
