import type { Change, Known, Rule } from '@/lib/consequences/records';
import { groupBy } from '@/lib/data/groupBy';
import type { Stamped } from '@/lib/data/records';
import { diffDays, fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import type { Expense } from '@/lib/negocio/records';
import { isCardPayment } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

import { salesTwice } from '../../vendas/salesTwice';

import { centsOf } from './amountIndex';
import { expenseLinks } from './expenseLinks';
import type { Finds } from './finder';
import { lineOf } from './lineOf';
import { sharesPaid } from './sharesPaid';
import { typedAs } from './typedLinks';

/**
 * One phone may have typed something without a signal while another imported its line: neither could know. Unless the line
 * names who paid their part of a bill, both stay, for only the person can tell, who hears of it once.
 */
export const thereTwice: Rule = ({ accounts }, news) => {
  const fresh = added(news.txs);
  const noted = fresh.filter(({ importId }) => !importId);
  const imported = fresh.filter(({ importId, matchRef }) => importId && !matchRef);
  const { changes, gone, told } = sharesPaid(noted, imported);
  const settled = new Set([...changes.txs!, ...gone].map(({ id }) => id));
  const isOpen = ({ id }: FinTransaction) => !settled.has(id);
  const [typed, lines] = [noted.filter(isOpen), imported.filter(isOpen)];
  const entries = new Set([
    ...entriesTwice(typed, lines, accounts),
    ...invoicesTwice(typed, lines),
    ...paymentsTwice(typed, fresh),
  ]);
  const expenses = expensesTwice(added(news.expenses), lines);
  return {
    changes,
    gone,
    told: [
      ...told,
      ...typed
        .filter(({ id }) => entries.has(id))
        .map(({ id, amount, date, description }) => ({
          area: 'pessoal' as const,
          about: id,
          text: `${brl(amount)} de ${fmtShort(date)} (${description})${TWICE}`,
        })),
      ...expenses.map(({ id, value, date, description, category }) => ({
        about: id,
        text: `${brl(value)} de ${fmtShort(date)} (${description || category})${TWICE}`,
      })),
      ...salesTwice(added(news.sales)),
    ],
  };
};

const TWICE = ' pode estar duas vezes: do extrato e digitado.';

const added = <T extends Stamped>(changes: readonly Change<T>[]): T[] =>
  changes.flatMap(({ now, was }) => (now && !was ? now : []));

type Entries = readonly FinTransaction[];

/** The ids of what was typed, as `find` knows it by its line. */
function idsBy(find: Finds, lines: Entries) {
  const ids = new Set<string>();
  for (const line of lines) find(lineOf(line), ({ ids: [id = ''] }) => ids.add(id));
  return ids;
}

const entriesTwice = (txs: Entries, lines: Entries, accounts: Known['accounts']): string[] =>
  [...groupBy(lines, ({ accountId, cardId }) => accountId ?? cardId).values()].flatMap((here) => {
    const { accountId, cardId } = here[0];
    return [...idsBy(typedAs({ accounts, txs, accountId, cardId: accountId ? null : cardId }), here)];
  });

function expensesTwice(expenses: readonly Expense[], lines: Entries): Expense[] {
  const ids = idsBy(
    expenseLinks({ expenses, txs: [] }),
    lines.filter((line) => !isCardPayment(line)),
  );
  return expenses.filter(({ id }) => ids.has(id));
}

/** Later than this it is the invoice of another month. */
const DAYS = 3;

/** What a client paid, told here and read there, has paid the same debt twice. */
const paymentsTwice = (typed: Entries, fresh: Entries): string[] =>
  typed
    .filter(
      ({ matchRef, amount, date }) =>
        matchRef &&
        fresh.some(
          (line) =>
            line.importId &&
            line.matchRef === matchRef &&
            line.amount === amount &&
            Math.abs(diffDays(line.date, date)) <= DAYS,
        ),
    )
    .map(({ id }) => id);

const invoicesTwice = (typed: Entries, lines: Entries): string[] =>
  typed
    .filter(isCardPayment)
    .filter(({ cardId, amount, date }) =>
      lines.some(
        (line) =>
          isCardPayment(line) &&
          line.cardId === cardId &&
          centsOf(line.amount) === centsOf(amount) &&
          Math.abs(diffDays(line.date, date)) <= DAYS,
      ),
    )
    .map(({ id }) => id);
