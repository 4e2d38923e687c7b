import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';

import { norm } from '../leitura/text';

import { TRANSFER } from './guess';
import type { ImportContext, PreviewLine } from './records';

const isDeposit = (description: string): boolean => /\bdep\w*\b.*\bdinheiro\b/.test(norm(description));

/**
 * Cash that was taken from the till to the bank was earned when it was sold for. So a deposit is a transfer where the cash
 * sales since the one before cover it.
 */
export function markCashDeposits(
  lines: readonly PreviewLine[],
  { existing, sales }: Pick<ImportContext, 'existing' | 'sales'>,
): PreviewLine[] {
  const deposits = lines.filter(
    ({ row, match, type }) => row.amount > 0 && !match && type === 'receita' && isDeposit(row.description),
  );
  if (deposits.length === 0) return [...lines];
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
  return lines.map((line) =>
    covered.has(line) ? { ...line, type: 'transferencia', category: TRANSFER, tag: 'transfer' } : line,
  );
}
