/*
 * Reads a description first for cash, then for savings, and answers with an account's id only when
 * exactly one candidate is left. Null covers both a line that names no such place and a choice
 * between several accounts.
 */
import type { AccountKind, FinAccount } from '@/lib/pessoal/records';

import { OVERNIGHT, SAVINGS } from '../../leitura/bankWords';
import { norm } from '../../leitura/text';
import type { ImportContext, PreviewLine } from '../records';

/**
 * The account of the person that a line names as the other side of a move: cash is in the only wallet, money put aside in
 * the only savings account.
 */
export function ownPlace(
  { row, tag }: Pick<PreviewLine, 'row' | 'tag'>,
  { accounts, accountId }: Pick<ImportContext, 'accounts' | 'accountId'>,
): string | null {
  const text = norm(row.description);
  // The account being imported can't be its own other side.
  const open = accounts.filter(({ archived, id }) => !archived && id !== accountId);
  if (isCash(text)) return tag === 'till' ? null : onlyOf(open, 'carteira');
  const isSavings = accounts.some(({ id, kind }) => id === accountId && SAVING.includes(kind));
  if (isSavings || !SAVINGS.test(text) || OVERNIGHT.test(text)) return null;
  // With one "poupanca" and one "investimento" the first try is null, and the word in the text
  // decides.
  return onlyOf(open, ...SAVING) ?? onlyOf(open, text.includes('poupanca') ? 'poupanca' : 'investimento');
}

export const isCash = (text: string): boolean => isWithdrawal(text) || isCashDeposit(text);

export const isWithdrawal = (text: string): boolean => /\bsaque\b/.test(text);

/**
 * Order counts: "dep em dinheiro" fits, "dinheiro dep" doesn't. The text must be normalised.
 */
export const isCashDeposit = (text: string): boolean => /\bdep\w*\b.*\bdinheiro\b/.test(text);

const SAVING: readonly AccountKind[] = ['poupanca', 'investimento'];

export const isOnlySavings = (id: string, accounts: readonly FinAccount[]): boolean =>
  onlyOf(
    accounts.filter(({ archived }) => !archived),
    ...SAVING,
  ) === id;

function onlyOf(accounts: readonly FinAccount[], ...kinds: AccountKind[]): string | null {
  const [first, ...others] = accounts.filter(({ kind }) => kinds.includes(kind));
  return first && others.length === 0 ? first.id : null;
}
