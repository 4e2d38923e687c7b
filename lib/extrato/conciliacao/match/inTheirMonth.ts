import { groupBy } from '@/lib/data/groupBy';
import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { addMonths, monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { dayOnInvoice, invoiceKey } from '@/lib/pessoal/invoices';
import type { FinCard, FinTransaction } from '@/lib/pessoal/records';

import { norm } from '../../leitura/text';
import type { StatementLine } from '../../records';

/**
 * Most invoices date each part of a purchase by the day of the purchase. The third of ten belongs to the invoice that it
 * came with, or all ten would count in the first month.
 */
export function inTheirMonth(
  rows: readonly StatementLine[],
  card?: FinCard,
  due?: Day | null,
  /** What was imported before: the next part belongs to the next invoice. */
  txs: readonly FinTransaction[] = [],
): StatementLine[] {
  if (!card) return rows.map((row) => ({ ...row, date: addMonths(row.date, partsBefore(row)) }));
  const keyOf = (day: Day): Month => invoiceKey(day, card.closingDay, card.dueDay);
  const own = due ? monthOf(due) : invoiceOf(rows, card, txs, keyOf);
  return rows.map((row) => {
    if (!row.installment) return row;
    const key = own ?? shiftMonth(keyOf(row.date), partsBefore(row));
    // Some banks have moved it already.
    return keyOf(row.date) === key ? row : { ...row, date: dayOnInvoice(row.date, key, card) };
  });
}

const partsBefore = ({ installment }: StatementLine): number => Number(installment?.split('/')[0] ?? 1) - 1;

/**
 * The invoice that a file without a due date is of: the one after the parts before these, or that of most things bought
 * at once. Null where neither tells, or the file has several months: then the parts are counted from the purchase.
 */
function invoiceOf(
  rows: readonly StatementLine[],
  { id }: FinCard,
  txs: readonly FinTransaction[],
  keyOf: (day: Day) => Month,
): Month | null {
  const days = rows.flatMap(({ amount, installment, date }) => (amount < 0 && !installment ? date : []));
  const last = days.reduce((latest, day) => (day > latest ? day : latest), '');
  const recent = days.filter((day) => day > addDays(last, -35));
  if (recent.length < days.length * 0.8 || hasPartsOfOne(rows)) return null;

  const earlier = new Map(
    txs.flatMap(({ cardId, installment, description, date }) =>
      cardId === id && installment ? [[`${installment} ${boughtAs(description)}`, date]] : [],
    ),
  );
  const next = rows.flatMap(({ installment, description }) => {
    const [part, all] = installment?.split('/').map(Number) ?? [];
    const date = earlier.get(`${Number(part) - 1}/${all} ${boughtAs(description)}`);
    return date ? shiftMonth(keyOf(date), 1) : [];
  });
  return mostCommon(next) ?? mostCommon(recent.map(keyOf));
}

/** Whether two parts of the same purchase are there: no invoice has both. */
const hasPartsOfOne = (rows: readonly StatementLine[]): boolean =>
  [
    ...groupBy(
      rows.filter(({ installment }) => installment),
      ({ date, installment, description }) =>
        `${date} ${installment!.split('/')[1]} ${boughtAs(description)}`,
    ).values(),
  ].some((parts) => parts.some(({ installment }) => installment !== parts[0].installment));

/** A description without the number of the part. */
const boughtAs = (description: string): string =>
  norm(description)
    .replace(/\bparc(ela)?\b/, '')
    .replace(/[^a-z]+/g, ' ')
    .trim();

/** Of two that come as often, the later. */
function mostCommon(months: readonly Month[]): Month | null {
  const counts = [...groupBy(months, (month) => month)].sort(
    ([a, some], [b, others]) => others.length - some.length || compare(b, a),
  );
  return counts[0]?.[0] ?? null;
}
