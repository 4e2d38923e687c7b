/*
 * Finds expenses that return in at least three months, by comparing cleaned names and rounded
 * amounts, and sums them into one card. Instalments and payments of known bills are dropped before
 * grouping.
 */
import { groupBy } from '@/lib/data/groupBy';
import { brl, sum } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { fold } from '@/lib/format/search';
import { counted } from '@/lib/format/words';
import { isEarnedOrSpent } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

import { entriesFrom } from './household';
import { rule } from './rule';

/** Expenses that come again month after month. Instalments end by themselves: nobody can cancel them. */
export const subscriptions = rule(['txs', 'bills'], ({ txs, bills, today }) => {
  // Cleaned like the descriptions, so that "ACADEMIA 12" meets the bill "Academia" even without a
  // `billId`.
  const known = new Set(bills.map(({ name }) => plain(name)));
  const spent = entriesFrom(txs, today).filter(
    (entry) =>
      entry.type === 'despesa' &&
      !entry.installment &&
      !entry.billId &&
      isEarnedOrSpent(entry) &&
      !known.has(nameOf(entry)),
  );
  // Counts different months, not entries: three purchases in one month are no habit. One entry
  // stands for its group, so the sum is per month.
  const repeated = [...groupBy(spent, keyOf).values()]
    .filter((entries) => new Set(entries.map(({ date }) => monthOf(date))).size >= 3)
    .map(([first]) => first);
  if (repeated.length === 0) return null;
  const examples = repeated.slice(0, 2).map(nameOf).join(', ');
  return {
    id: 'assinaturas',
    area: 'pessoal',
    tone: 'info',
    title: `${counted(repeated.length, 'gasto se repete', 'gastos se repetem')} todo mês`,
    text:
      `Cerca de ${brl(sum(repeated.map(wholeReais)))}/mês (ex.: ${examples}). ` +
      'Cadastre como conta fixa ou cancele o que não usa.',
    href: '/contas',
    score: 45,
  };
});

/**
 * Rounding lets small changes pass: 21.90, 22.00 and 22.10 share the key "spotify|22".
 */
const keyOf = (entry: FinTransaction): string => `${nameOf(entry)}|${wholeReais(entry)}`;

const wholeReais = ({ amount }: FinTransaction): number => Math.round(amount);

/** Banks add numbers and dates to the name of a shop: "SPOTIFY*1234 03/05" and "Spotify 5678" are the same. */
const nameOf = ({ description }: FinTransaction): string => plain(description);
/**
 * Runs of digits and signs become a space before spaces are collapsed and trimmed; the cut comes
 * last, on both sides of any comparison.
 */
const plain = (name: string): string =>
  fold(name)
    .replace(/[\d*#./-]+/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, 24);
