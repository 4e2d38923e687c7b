import { inSteps } from '@/lib/data/inSteps';
import { cellOf } from '@/lib/format/columns';
import { addDays, pad, type Day, type Time } from '@/lib/format/dates';

import { anyDate, dateOrder, brNum, hash, norm, r2 } from '../leitura/text';
import type { ColumnMapping, SalesRow } from '../records';
import { unreadRow, type Unread } from '../unread';

import { methodOf } from './methodOf';
import { settlementOf } from './providers';

/** Sales that never came to money, or went back. */
export const SALES_STATUS_SKIP =
  /cancel|estorn|recus|negad|devolvid|charge(d_)?back|reembols|refunded|nao aprov|pendente de aprov|expirad|reje(it|cted)/;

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
  const rows: SalesRow[] = [];
  const unread: Unread[] = [];
  const order = dateOrder(table.slice(mapping.header + 1).map((row) => cellOf(row, mapping.date)));
  let skipped = 0;
  for (const [place, row] of table.slice(mapping.header + 1).entries()) {
    if (place % STEP === 0) yield;
    const date = anyDate(cellOf(row, mapping.date), order);
    const amounts = amountsOf(row, mapping);
    if (!date) {
      if (amounts?.gross && !isTotal(row)) unread.push(unreadRow(row, 'sem data'));
      continue;
    }
    if (SALES_STATUS_SKIP.test(norm(cellOf(row, mapping.status))) || !amounts) skipped++;
    else if (amounts.gross > 0) rows.push(saleOf(row, date, amounts));
    else unread.push(unreadRow(row, 'sem valor'));
  }
  return { rows, skipped, unread };

  function saleOf(row: Row, date: Day, amounts: Amounts): SalesRow {
    const { method, label } = methodOf(cellOf(row, mapping.method));
    const payoutDate =
      anyDate(cellOf(row, mapping.payout), order) ||
      addDays(date, settlementOf(provider)[method === 'dinheiro' ? 'pix' : method]);
    const extId = cellOf(row, mapping.id).trim() || null;
    const parts = cellOf(row, mapping.installments ?? mapping.part);
    const [, all = parts] = /^\s*\d+ ?(?:\/|de) ?(\d+)/.exec(parts) ?? [];
    // Each instalment of a sale is paid out by itself, and looks the same but for the day.
    const part = mapping.part === undefined && all === parts ? '' : `:${payoutDate}`;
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
      installments: Math.min(24, Number(all.replace(/\D/g, '')) || 1),
      extId,
      key: `venda:${hash(base)}${extId && count === 1 ? '' : `#${count}`}`,
    };
  }
});

/** The key of a sale that a report has whole, not by its instalments. */
export const wholeSaleKey = (provider: string | null, extId: string): string =>
  `venda:${hash(`${provider}:${extId}`)}`;

const isTotal = (row: Row): boolean => row.some((cell) => /^(sub)?total/.test(norm(cell)));

type Amounts = Pick<SalesRow, 'gross' | 'fee' | 'net'>;

/**
 * Two of the three amounts give the third. Where gross and net are there the fee is what lies between them: reports
 * split it over several columns, or write its percentage. Null for money that went back.
 */
function amountsOf(row: Row, mapping: ColumnMapping): Amounts | null {
  const read = (column?: number): number | undefined => {
    const amount = brNum(cellOf(row, column));
    return Number.isNaN(amount) ? undefined : amount;
  };
  const given = { gross: read(mapping.gross), fee: read(mapping.fee), net: read(mapping.net) };
  if ((given.gross ?? given.net ?? 0) < 0) return null;
  const fee = Math.abs(given.fee ?? 0);
  const gross = given.gross ?? (given.net ?? 0) + fee;
  const net = given.net === undefined ? gross - fee : Math.abs(given.net);
  return { gross: r2(gross), fee: Math.max(0, r2(gross - net)), net: r2(net) };
}

function timeIn(cell: string): Time | null {
  const [, hours, minutes] = /(\d\d?):(\d\d)/.exec(cell) ?? [];
  return minutes ? `${pad(Number(hours))}:${minutes}` : null;
}
