import type { FinTransaction } from '@/lib/pessoal/records';

/**
 * What a payment becomes that the person had noted before its line came, or the part of a bill that somebody owed: it went
 * through this account. The day stays the one that the person knows.
 */
export const notedPayment = (
  { billId, batchId: earlier }: FinTransaction,
  accountId: string | null,
  key: string,
  batchId?: string | null,
) =>
  ({
    paid: true,
    accountId,
    importId: key,
    // The monthly tax is no bill of the list.
    matchRef: billId ? `bill:${billId}` : null,
    batchId: earlier || batchId,
  }) satisfies Partial<FinTransaction>;
