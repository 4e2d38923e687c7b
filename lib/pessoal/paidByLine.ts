import type { Sides } from '@/lib/data/documents/documentRows';

import type { FinTransaction } from './records';

/**
 * One phone has paid a bill by hand, and the other read its bank line: that is one payment, whichever came later. The bank
 * knows the amount and the account; the day stays the one for which it was noted.
 */
export function paidByLine(
  _joined: FinTransaction,
  { mine, theirs, before }: Sides<FinTransaction>,
): Partial<FinTransaction> {
  if (!mine.billId || before?.importId || !mine.importId === !theirs.importId) return {};
  const [line, typed] = mine.importId ? [mine, theirs] : [theirs, mine];
  const { amount, accountId, importId, matchRef, batchId } = line;
  return { amount, accountId, importId, matchRef, batchId, date: typed.date };
}
