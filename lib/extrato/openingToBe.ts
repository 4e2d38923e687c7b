import { iso, type Day } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { accountBalance } from '@/lib/pessoal/balances';
import type { FinAccount, FinTransaction } from '@/lib/pessoal/records';

import { isAt } from './conciliacao/match/batchesAt';
import type { ClosingBalance, ImportBatch, ParsedStatement } from './records';

/** What a file says of the end of its account, wherever that stands. */
export const closingOf = ({ closing, pdf }: ParsedStatement): ClosingBalance | undefined =>
  pdf && pdf.balance !== null ? { end: pdf.end, balance: pdf.balance } : closing;

type Account = Pick<FinAccount, 'id' | 'opening' | 'createdAt'>;

/**
 * An account's balance on the statement's last day, and the opening balance with which it would be the statement's. Or is
 * it what somebody typed at this account by mistake? Another statement may still move that.
 */
export function closingBalance(
  { id, opening }: Pick<Account, 'id' | 'opening'>,
  entries: readonly FinTransaction[],
  { end, balance }: ClosingBalance,
): { inApp: number; opening: number; typed?: FinTransaction } {
  const until = entries.filter(({ date }) => !end || date <= end);
  const inApp = accountBalance(id, opening, until);
  const off = roundCents(inApp - balance);
  const typed = until.findLast(
    (entry) => !entry.importId && off !== 0 && accountBalance(id, 0, [entry]) === off,
  );
  return { inApp, opening: roundCents(opening - off), typed };
}

/**
 * The opening balance with which lines from before the account was set up leave it as it was: the person had typed what lay
 * there that day, and they had led to it.
 */
export function openingBefore(
  { id, opening, createdAt }: Account,
  entries: readonly FinTransaction[],
  { txIds, reverts }: Pick<ImportBatch, 'txIds' | 'reverts'>,
): number {
  // Also what was noted, or had its other side elsewhere, and is of this account since.
  const joined = reverts.filter(({ store, before }) => store === 'tx' && !isAt({ accountId: id }, before));
  const made = new Set([...txIds, ...joined.map(({ before }) => before.id)]);
  const setUp: Day = iso(new Date(createdAt));
  const earlier = entries.filter((entry) => made.has(entry.id) && entry.date < setUp);
  return roundCents(opening - accountBalance(id, 0, earlier));
}
