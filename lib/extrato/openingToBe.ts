import { today, type Day } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { accountBalance, heldSince } from '@/lib/pessoal/balances';
import type { FinAccount, FinTransaction } from '@/lib/pessoal/records';

import type { ClosingBalance, ImportBatch, ImportRevert, ParsedStatement } from './records';

/** What a file says of the end of its account, wherever that stands. */
export const closingOf = ({ closing, pdf }: ParsedStatement): ClosingBalance | undefined =>
  pdf && pdf.balance !== null ? { end: pdf.end, balance: pdf.balance } : closing;

type Entries = readonly Pick<
  FinTransaction,
  'date' | 'paid' | 'type' | 'amount' | 'accountId' | 'toAccountId'
>[];

/** What an account holds at the end of a day. */
const heldOn = (id: string, opening: number, entries: Entries, day: Day | null | undefined): number =>
  accountBalance(id, opening, day ? entries.filter(({ date }) => date <= day) : entries);

/**
 * An account's balance on the statement's last day, and the opening balance with which it would be the statement's. Or is
 * it what somebody typed at this account by mistake? Another statement may still move that.
 */
export function closingBalance(
  { id, opening }: Pick<FinAccount, 'id' | 'opening'>,
  entries: readonly FinTransaction[],
  { end, balance }: ClosingBalance,
): { inApp: number; opening: number; typed?: FinTransaction } {
  const inApp = heldOn(id, opening, entries, end);
  const off = roundCents(inApp - balance);
  const typed = entries.findLast(
    (entry) =>
      (!end || entry.date <= end) && !entry.importId && off !== 0 && accountBalance(id, 0, [entry]) === off,
  );
  return { inApp, opening: roundCents(opening - off), typed };
}

/**
 * The accounts whose opening balance has to move, so that they hold on the day they are known of what they held: what a
 * statement shows of the days before had led to it. Changed entries are given as they were and as they are now.
 */
export const keptBalances = (accounts: readonly FinAccount[], was: Entries, now: Entries): FinAccount[] =>
  accounts.flatMap((account) => {
    const { id, opening, knownOn } = account;
    if (!knownOn) return [];
    const more = roundCents(heldOn(id, 0, now, knownOn) - heldOn(id, 0, was, knownOn));
    return more === 0 ? [] : { ...account, opening: roundCents(opening - more) };
  });

/**
 * An account as it would have kept its balance of today, had the person said on the day it was set up what lay there.
 * Nothing where that is known, or where the import brought no line from before.
 */
export function keptSinceSetUp(
  account: FinAccount,
  entries: readonly FinTransaction[],
  { txIds, reverts }: Pick<ImportBatch, 'txIds' | 'reverts'>,
): FinAccount | undefined {
  if (account.knownOn) return undefined;
  const was = reverts.flatMap((revert) => (revert.store === 'tx' ? revert.before : []));
  const changed = new Set([...txIds, ...was.map(({ id }) => id)]);
  const now = entries.filter(({ id }) => changed.has(id));
  return keptBalances([{ ...account, knownOn: heldSince(new Date(account.createdAt)) }], was, now)[0];
}

type Adjustment = Extract<ImportRevert, { store: 'account' }>;

/** An account as a statement's end says that it is, and the way back. */
export function adjusted(
  account: FinAccount,
  entries: readonly FinTransaction[],
  closing: ClosingBalance,
): { after: FinAccount; revert: Adjustment } {
  const { id, opening, knownOn } = account;
  const after = {
    ...account,
    opening: closingBalance(account, entries, closing).opening,
    knownOn: closing.end ?? today(),
  };
  const held = knownOn ? heldOn(id, opening, entries, knownOn) : opening;
  return { after, revert: { store: 'account', before: account, held, knownOn: after.knownOn } };
}

/** The accounts that change when a file is taken back: what was known before it is known again. */
export const openingsBack = (
  accounts: readonly FinAccount[],
  reverts: readonly ImportRevert[],
  was: Entries,
  now: Entries,
): FinAccount[] =>
  accounts.flatMap((account) => {
    const first = reverts.find(
      (revert): revert is Adjustment =>
        revert.store === 'account' && revert.before.id === account.id && revert.knownOn === account.knownOn,
    );
    if (!first) return keptBalances([account], was, now);
    const { knownOn } = first.before;
    const since = knownOn ? heldOn(account.id, 0, now, knownOn) : 0;
    return { ...account, knownOn, opening: roundCents(first.held - since) };
  });
