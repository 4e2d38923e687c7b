import { compare } from '@/lib/format/compare';
import { roundCents } from '@/lib/format/money';

import { totalOf, type MoneyKind, type MoneyRow } from '../dinheiro/records';

/** One debt, and how much of it a payment pays. */
export interface PaidDebt {
  row: MoneyRow;
  amount: number;
}

/**
 * What somebody settles by paying an amount: the one debt that is as high, or all of them together; otherwise the oldest
 * first and the last in part, those of the kind that was named before others. Undefined when it is more than all: then
 * it was for something else.
 */
export function settledBy(
  owed: readonly MoneyRow[],
  amount: number,
  named?: MoneyKind,
): PaidDebt[] | undefined {
  const isNamed = ({ kind }: MoneyRow) => kind === named;
  const rows = [...owed].sort((a, b) => Number(isNamed(b)) - Number(isNamed(a)) || compare(a.date, b.date));
  const equal = rows.find((row) => row.amount === amount);
  if (equal && (isNamed(equal) || !rows.some(isNamed))) return [{ row: equal, amount }];
  if (totalOf(rows) === amount) return rows.map((row) => ({ row, amount: row.amount }));
  return inOrder(rows, amount)?.map(([row, paid]) => ({ row, amount: paid }));
}

/** Gift cards and months of the club are paid whole or not at all. */
const isWhole = (kind: string): boolean => kind === 'gift' || kind === 'club';

/** Spends an amount on what is open, in this order; undefined when some of it is left. */
export function inOrder<Open extends { kind: string; amount: number }>(
  open: readonly Open[],
  amount: number,
): [Open, number][] | undefined {
  let left = amount;
  const paid = open.flatMap((one): [Open, number][] => {
    if (left <= 0 || (isWhole(one.kind) && one.amount > left)) return [];
    const part = Math.min(left, one.amount);
    left = roundCents(left - part);
    return [[one, part]];
  });
  return left === 0 && paid.length > 0 ? paid : undefined;
}
