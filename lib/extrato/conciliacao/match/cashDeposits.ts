import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { accountBalance } from '@/lib/pessoal/balances';
import { OTHERS } from '@/lib/pessoal/categories';

import { norm } from '../../leitura/text';
import type { StatementLine } from '../../records';
import type { ImportContext } from '../records';
import { OWN, type CategoryGuess } from '../words/guess';
import { isCashDeposit, isWithdrawal } from '../words/ownPlace';

import type { Matching } from './matching';
import { slotOf } from './payableLinks';

type Context = Pick<ImportContext, 'txs' | 'sales' | 'accounts' | 'cardId'>;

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

/** So long cash may lie in the till. */
const DAYS = 60;

/**
 * Cash that is taken to the bank was earned before, if what was sold for cash in the last weeks still comes to as much, with
 * what clients have paid and no line has shown. Else it comes out of the wallet, if that holds it. Else nobody knows of it
 * yet: it is new money.
 */
export function markCashDeposits({ lines, context, payables, taken }: Matching): void {
  const { txs, sales } = context;
  const deposits = lines
    .map((line, place) => ({ line, place }))
    .filter(({ line: { row, match, type } }) => row.amount > 0 && !match && type === 'receita')
    .filter(({ line }) => isDeposit(line.row.description))
    .sort((a, b) => compare(a.line.row.date, b.line.row.date));
  if (deposits.length === 0) return;

  const sold = sales.filter(({ method, paid, canceled }) => method === 'dinheiro' && paid && !canceled);
  const unseen = payables
    .filter((one) => one.isReceived && !taken.has(slotOf(one)))
    // Of these it is known that they were paid by Pix.
    .filter(({ kind, isNameless }) => kind !== 'gift' && kind !== 'club' && !isNameless);
  const till: Moved[] = [
    ...sold.map(({ date, total }) => ({ date, amount: total })),
    ...unseen.map(({ notedOn, date, amount }) => ({ date: notedOn ?? date, amount })),
    ...txs
      .filter(
        ({ type, accountId, description }) =>
          type === 'transferencia' && !accountId && isDeposit(description),
      )
      .map(({ date, amount }) => ({ date, amount: -amount })),
  ];
  const wallet = inWallets(lines, context);
  for (const { line, place } of deposits) {
    const { date, amount } = line.row;
    const source = [till, wallet].find(
      (moves) => held(moves, moves === till ? addDays(date, -DAYS) : '', date) >= amount,
    );
    if (!source) continue;
    source.push({ date, amount: -amount });
    const { type, category, tag } = OWN;
    lines[place] = { ...line, type, category, tag: source === till ? 'till' : tag };
  }
}

interface Moved {
  date: Day;
  amount: number;
}

const held = (moves: readonly Moved[], after: Day, until: Day): number =>
  sum(moves.flatMap(({ date, amount }) => (date > after && date <= until ? amount : [])));

/** What came into the person's wallets and went out of them, also by the lines that are being read. */
function inWallets(lines: Matching['lines'], { accounts, txs }: Context): Moved[] {
  const wallets = accounts.filter(({ kind, archived }) => kind === 'carteira' && !archived);
  const withdrawn = lines.filter(
    ({ row, type, include }) => include && type === 'transferencia' && isWithdrawal(norm(row.description)),
  );
  return wallets.length === 0
    ? []
    : [
        ...wallets.map(({ opening }) => ({ date: '0', amount: opening })),
        ...wallets.flatMap(({ id }) =>
          txs.map((entry) => ({ date: entry.date, amount: accountBalance(id, 0, [entry]) })),
        ),
        ...withdrawn.map(({ row }) => ({ date: row.date, amount: -row.amount })),
      ];
}
