import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';

import { INVOICE_PAID } from '../leitura/bankWords';
import { norm, r2 } from '../leitura/text';

import { moneyOf } from './amounts';
import { isClosing } from './balanceLine';
import type { Facts } from './facts';
import type { Balance, Found, Reading } from './reading';

export interface Check {
  /** The closing balance, or an invoice's total. */
  balance: number | null;
  opening: number | null;
  /** By how much the movements miss it. */
  diff: number | null;
  /** Whether that compares two figures of the document. */
  isCompared: boolean;
  /** What the account earned by itself, where only the balances have it. */
  interest?: number;
}

/** Whether the movements lead from one balance to the other, or come to an invoice's total. */
export function checkBalances({ found, balances }: Reading, { kind, text, end }: Facts): Check {
  const totals = (kind === 'cartao' ? invoiceTotals(text) : []).map((balance) => ({
    balance,
    opening: null,
    diff: missedTotal(found, balance, text),
    isCompared: true,
  }));
  // The card's limit may stand between the title and its total.
  const invoice = totals.find(({ diff }) => isNothing(diff)) ?? totals[0];
  if (invoice) return invoice;
  const runsForward = found.length < 2 || found[0]!.date <= found.at(-1)!.date;
  const until = (balance: Balance) => total(found.filter((one) => isIn(one, balance, runsForward)));
  const inOrder = [...balances].sort((a, b) => compare(a.date, b.date) || a.line - b.line);
  const interest = figureIn(text, /rendimento liquido/) ?? 0;
  const openings = openingsIn(inOrder, found).map((first) => ({
    first,
    opening: r2(first.value - until(first)),
  }));
  const closings = closingsIn(inOrder, end, runsForward);
  const pairs = openings.flatMap(({ first, opening }) =>
    closings.map((last) => {
      const diff = r2(opening + until(last) - last.value);
      const earned = isNothing(diff + interest) ? interest : 0;
      return { opening, last, isCompared: first !== last, diff: earned ? 0 : diff, interest: earned };
    }),
  );
  // Some print others beside them, such as those with a limit or of what was invested.
  const fit = pairs.find(({ diff, isCompared }) => isCompared && isNothing(diff));
  // What some call the balance of a day is what came in and went out then.
  if (!fit && pairs[0]?.isCompared && comesToFlows(found, text))
    return { balance: null, opening: null, diff: 0, isCompared: true };
  const pair = fit ?? pairs[0];
  return {
    // Behind the last balance that is printed there may be movements of the same days.
    balance: pair ? r2(pair.last.value + total(found) - until(pair.last)) : null,
    opening: kind === 'conta' ? ((pair ?? openings[0])?.opening ?? null) : null,
    diff: pair?.diff ?? null,
    isCompared: !!pair?.isCompared,
    interest: pair?.interest,
  };
}

const total = (found: readonly Found[]): number => sum(found.map(({ amount }) => amount));

/** Whether what came in and what went out are as the document tells them. */
function comesToFlows(found: readonly Found[], text: string): boolean {
  const isTold = (title: RegExp, side: 1 | -1) => {
    const flow = total(found.filter(({ amount }) => amount * side > 0)) * side;
    return figuresIn(text, title).some((figure) => isNothing(figure - flow));
  };
  return isTold(/total de entradas/, 1) && isTold(/total de saidas/, -1);
}

/** What has no day stands above all of them: how the account is now, or was before. */
const isOpening = ({ date, label }: Balance): boolean =>
  /\bant\b|anterior|inicial/.test(label) || (!date && !isClosing(label));

/** Whether a balance holds a movement already. */
function isIn({ booked, line }: Found, balance: Balance, runsForward: boolean): boolean {
  if (isOpening(balance)) return false;
  if (balance.label === 'coluna') return runsForward ? line <= balance.line : line >= balance.line;
  return !balance.date || booked <= balance.date;
}

/** The balances before all movements, the likeliest first; else the first one that has a day. */
function openingsIn(inOrder: readonly Balance[], found: readonly Found[]): Balance[] {
  const start = found.map(({ booked }) => booked).sort()[0];
  const before = inOrder.filter(({ date }) => date && start && date < start);
  const all = [...inOrder.filter(isOpening), ...before];
  return all.length > 0 ? all : [inOrder.find(({ date }) => date) ?? inOrder[0]].filter((one) => !!one);
}

/** The balances of the last day, the likeliest first. */
function closingsIn(inOrder: readonly Balance[], end: Day | null, runsForward: boolean): Balance[] {
  const others = inOrder.filter((balance) => !isOpening(balance) && (!end || balance.date <= end));
  const last = others.filter(({ date }) => date === others.at(-1)!.date);
  const named = last.filter(({ label }) => isClosing(label));
  return [...named, ...(runsForward ? last.reverse() : last)];
}

/** Last month's invoice is paid by now, or is part of this one as far as it is not. */
function missedTotal(found: readonly Found[], invoice: number, text: string): number {
  const spent = -total(found.filter(({ amount }) => amount < 0));
  const told = [invoice, ...figuresIn(text, /despesas do mes|total de gastos/)];
  if (told.some((figure) => isNothing(spent - figure))) return 0;
  const owed = found.filter(({ amount, description }) => amount < 0 || !INVOICE_PAID.test(norm(description)));
  const before = figureIn(text, /(?:fatura|saldo) anterior/);
  const [own, whole] = [r2(-total(owed) - invoice), r2((before ?? NaN) - total(found) - invoice)];
  // Some tell only what is left of it.
  const rest = r2(own + (before ?? NaN));
  return [own, whole, rest].reduce((least, diff) => (Math.abs(diff) < Math.abs(least) ? diff : least));
}

/** What may be an invoice's total, the likeliest first. */
const invoiceTotals = (text: string): number[] => [
  ...figuresIn(text, /total (?:a pagar|(?:da |desta )?fatura)(?! anterior)/),
  ...figuresIn(text, /total (?:a pagar|da sua fatura)|valor da fatura(?! anterior)|fatura atual/, 60),
];

const figureIn = (text: string, title: RegExp): number | null => figuresIn(text, title)[0] ?? null;

/** The first amounts behind some words, as far as other words are not too many. */
function figuresIn(text: string, title: RegExp, others = 25): number[] {
  const figure = new RegExp(
    `(?:${title.source})(?:\\D|\\d\\d/\\d\\d/\\d{4}){0,${others}}(\\d[\\d.]*,\\d\\d)`,
    'g',
  );
  return Array.from(
    text.replace(/r\$\s*/g, '').matchAll(figure),
    ([, amount = '']) => moneyOf(amount)?.v ?? 0,
  );
}

export const isNothing = (diff: number): boolean => Math.abs(diff) <= 0.011;
