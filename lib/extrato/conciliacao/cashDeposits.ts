import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { OTHERS } from '@/lib/pessoal/categories';

import { norm } from '../leitura/text';
import type { StatementLine } from '../records';

import { OWN, type CategoryGuess } from './guess';
import type { Matching } from './matching';
import { isCashDeposit, isWithdrawal } from './ownPlace';
import type { ImportContext } from './records';

type Context = Pick<ImportContext, 'existing' | 'sales' | 'accounts' | 'cardId'>;

/** Who keeps a wallet notes there what is paid in cash: what was withdrawn is not spent yet. */
const hasWallet = ({ accounts, cardId }: Pick<Context, 'accounts' | 'cardId'>): boolean =>
  !cardId && accounts.some(({ kind, archived }) => kind === 'carteira' && !archived);

/** What a line is, once withdrawals, and those that were taken back, are moves. */
export function withCash(
  guessed: CategoryGuess,
  { description, amount }: StatementLine,
  context: Pick<Context, 'accounts' | 'cardId'>,
): CategoryGuess {
  const isKnown = guessed.rule || guessed.category !== (amount > 0 ? 'Reembolso' : OTHERS);
  return !isKnown && isWithdrawal(norm(description)) && hasWallet(context) ? OWN : guessed;
}

const isDeposit = (description: string): boolean => isCashDeposit(norm(description));

/**
 * Cash that was taken from the till to the bank was earned when it was sold for. So a deposit is a transfer where the cash
 * sales since the one before cover it. Else it came out of the wallet, if there is one.
 */
export function markCashDeposits({ lines, context }: Matching): void {
  const { existing, sales } = context;
  const deposits = lines.filter(
    ({ row, match, type }) => row.amount > 0 && !match && type === 'receita' && isDeposit(row.description),
  );
  if (deposits.length === 0) return;
  const cash = sales.filter(({ method, paid, canceled }) => method === 'dinheiro' && paid && !canceled);
  const days = [
    ...existing.filter(({ description }) => isDeposit(description)).map(({ date }) => date),
    ...deposits.map(({ row }) => row.date),
  ];
  const soldUntil = (day: Day) => {
    const before =
      days
        .filter((other) => other < day)
        .sort(compare)
        .at(-1) ?? '';
    return sum(cash.filter(({ date }) => date > before && date <= day).map(({ total }) => total));
  };
  const covered = new Set(
    deposits.filter(({ row }) => {
      const ofDay = deposits.filter((other) => other.row.date === row.date);
      return soldUntil(row.date) >= sum(ofDay.map((other) => other.row.amount));
    }),
  );
  const moved = new Set(hasWallet(context) ? deposits : covered);
  const { type, category, tag } = OWN;
  for (const [place, line] of lines.entries())
    if (moved.has(line)) lines[place] = { ...line, type, category, tag: covered.has(line) ? 'till' : tag };
}
