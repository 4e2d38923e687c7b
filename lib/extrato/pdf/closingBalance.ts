import { roundCents } from '@/lib/format/money';
import { accountBalance } from '@/lib/pessoal/balances';
import type { FinAccount, FinTransaction } from '@/lib/pessoal/records';

import type { PdfStatementInfo } from '../records';

/** An account's balance on the statement's last day, and the opening balance with which it would be the statement's. */
export function closingBalance(
  { id, opening }: Pick<FinAccount, 'id' | 'opening'>,
  entries: readonly FinTransaction[],
  { end, balance }: Pick<PdfStatementInfo, 'end' | 'balance'>,
): { inApp: number; opening: number } {
  const until = entries.filter(({ date }) => !end || date <= end);
  const inApp = accountBalance(id, opening, until);
  return { inApp, opening: roundCents(opening + (balance ?? inApp) - inApp) };
}
