/*
 * Turns a report's table into sales, pausing between blocks of rows. The date order, the amounts
 * reader and the check for repeats are made from the table before the loop, which then sorts rows
 * into sales, skipped and unread. `seen` lasts for one run and keeps the keys of equal sales
 * apart.
 */
import { inSteps } from '@/lib/data/inSteps';
import { cellOf } from '@/lib/format/columns';
import { dateOrder } from '@/lib/format/dateOrder';
import { addDays, pad, type Day, type Time } from '@/lib/format/dates';

import { CALLED_OFF } from '../leitura/bankWords';
import { anyDate, hash, norm } from '../leitura/text';
import type { ColumnMapping, SalesRow } from '../records';
import { unreadRow, type Unread } from '../unread';

import { methodOf } from './methodOf';
import { installmentsOf, isPart, repeatedSales } from './parts';
import { settlementOf } from './providers';
import { amountsReader, type Amounts } from './saleAmounts';

type Row = readonly string[];

/** So many rows are read before touches and drawing may come between. */
const STEP = 100;

/** Reads the sales of a report, and counts those that were cancelled. */
export const applySalesMapping = inSteps(function* (
  table: readonly Row[],
  mapping: ColumnMapping,
  provider: string | null,
) {
  const seen = new Map<string, number>();
  const sales: SalesRow[] = [];
  const unread: Unread[] = [];
  const rows = table.slice(mapping.header + 1);
  const order = dateOrder(rows.map((row) => cellOf(row, mapping.date)));
  const amountsOf = amountsReader(rows, mapping);
  const isRepeated = repeatedSales(table[mapping.header] ?? [], mapping);
  let skipped = 0;
  for (const [place, row] of rows.entries()) {
    if (place % STEP === 0) yield;
    const date = anyDate(cellOf(row, mapping.date), order);
    const amounts = amountsOf(row);
    if (!date) {
      // A row with neither date nor gross, or one that holds a total, is dropped without a word.
      if (amounts?.gross && !isTotal(row)) unread.push(unreadRow(row, 'sem data'));
      continue;
    }
    // A null from `amountsOf` counts as skipped too. The check for repeats comes last because it
    // remembers what it is shown: a cancelled row must not stand in for a valid instalment.
    if (CALLED_OFF.test(norm(cellOf(row, mapping.status))) || !amounts) skipped++;
    else if (amounts.gross <= 0) unread.push(unreadRow(row, 'sem valor'));
    else if (!isRepeated(row)) sales.push(saleOf(row, date, amounts));
  }
  return { rows: sales, skipped, unread };

  function saleOf(row: Row, date: Day, amounts: Amounts): SalesRow {
    const { method, label } = methodOf(cellOf(row, mapping.method));
    // Cash has no delay of its own and takes that of Pix. A credit sale of 1 March from an unknown
    // provider gets 30 days: 31 March.
    const payoutDate =
      anyDate(cellOf(row, mapping.payout), order) ||
      addDays(date, settlementOf(provider)[method === 'dinheiro' ? 'pix' : method]);
    const extId = cellOf(row, mapping.id).trim() || null;
    // Each instalment of a sale is paid out by itself, and looks the same but for the day.
    const part = mapping.part === undefined && !isPart(row, mapping) ? '' : `:${payoutDate}`;
    // Two Pix sales of 50 on one day without an id share a base and end in `#1` and `#2`. With an
    // id the first has no suffix, so that, where `part` is empty, it equals `wholeSaleKey`; the
    // two must change together.
    const base = `${extId ? `${provider}:${extId}` : `${date}|${amounts.gross}|${label}`}${part}`;
    const count = (seen.get(base) ?? 0) + 1;
    seen.set(base, count);
    return {
      date,
      time: timeIn(cellOf(row, mapping.time ?? mapping.date)),
      ...amounts,
      payoutDate,
      method,
      methodLabel: label,
      installments: installmentsOf(row, mapping),
      extId,
      key: `venda:${hash(base)}${extId && count === 1 ? '' : `#${count}`}`,
    };
  }
});

/** The key of a sale that a report has whole, not by its instalments. */
export const wholeSaleKey = (provider: string | null, extId: string): string =>
  `venda:${hash(`${provider}:${extId}`)}`;

const isTotal = (row: Row): boolean => row.some((cell) => /^(sub)?total/.test(norm(cell)));

/**
 * Takes the first time in the cell, so a column with date and time works too: "14:05:33" gives
 * 14:05.
 */
function timeIn(cell: string): Time | null {
  const [, hours, minutes] = /(\d\d?):(\d\d)/.exec(cell) ?? [];
  return minutes ? `${pad(Number(hours))}:${minutes}` : null;
}
