import { inSteps } from '@/lib/data/inSteps';
import { cellOf } from '@/lib/format/columns';
import { addDays, pad, type Day, type Time } from '@/lib/format/dates';

import { cellReader } from '../leitura/amounts';
import { anyDate, dateOrder, hash, norm, r2 } from '../leitura/text';
import type { ColumnMapping, SalesRow } from '../records';
import { unreadRow, type Unread } from '../unread';

import { methodOf } from './methodOf';
import { settlementOf } from './providers';

/** Sales that never came to money, or went back. "Pendente" is one that is still to be paid out. */
export const SALES_STATUS_SKIP = new RegExp(
  [
    'cancel|estorn|devolvid|desfeit|reembols|refunded|charge(d_)?back',
    'recus|negad|reje(it|cted)|expirad|falh|failed|nao (aprov|autoriz)',
    'pendente de aprov|em analise|aguardando (pag|aprov|autoriz|confirm)|pending|in_process',
  ].join('|'),
);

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
      if (amounts?.gross && !isTotal(row)) unread.push(unreadRow(row, 'sem data'));
      continue;
    }
    if (SALES_STATUS_SKIP.test(norm(cellOf(row, mapping.status))) || !amounts) skipped++;
    else if (amounts.gross <= 0) unread.push(unreadRow(row, 'sem valor'));
    else if (!isRepeated(row)) sales.push(saleOf(row, date, amounts));
  }
  return { rows: sales, skipped, unread };

  function saleOf(row: Row, date: Day, amounts: Amounts): SalesRow {
    const { method, label, written = label } = methodOf(cellOf(row, mapping.method));
    const payoutDate =
      anyDate(cellOf(row, mapping.payout), order) ||
      addDays(date, settlementOf(provider)[method === 'dinheiro' ? 'pix' : method]);
    const extId = cellOf(row, mapping.id).trim() || null;
    // Each instalment of a sale is paid out by itself, and looks the same but for the day.
    const part = mapping.part === undefined && !PART.test(partsIn(row, mapping)) ? '' : `:${payoutDate}`;
    const base = `${extId ? `${provider}:${extId}` : `${date}|${amounts.gross}|${written}`}${part}`;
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

/** "2/3", "2 de 3": the second instalment of three. */
const PART = /^\s*\d+ ?(?:\/|de) ?(\d+)/;

const partsIn = (row: Row, { installments, part }: ColumnMapping): string =>
  cellOf(row, installments ?? part);

function installmentsOf(row: Row, mapping: ColumnMapping): number {
  const parts = partsIn(row, mapping);
  return Math.min(24, Number((PART.exec(parts)?.[1] ?? parts).replace(/\D/g, '')) || 1);
}

/** Reports of sales, which say nothing of payouts, may show the whole sale once for each of its instalments. */
function repeatedSales(titles: Row, mapping: ColumnMapping): (row: Row) => boolean {
  const isOfSale = /venda|transacao/.test(norm(cellOf(titles, mapping.gross)));
  if (!isOfSale || mapping.payout !== undefined) return () => false;
  const shown = new Map<string, string>();
  return (row) => {
    const parts = partsIn(row, mapping);
    if (!PART.test(parts)) return false;
    const sale = row.filter((_, column) => column !== (mapping.installments ?? mapping.part)).join('|');
    if (!shown.has(sale)) shown.set(sale, parts);
    return shown.get(sale) !== parts;
  };
}

type Amounts = Pick<SalesRow, 'gross' | 'fee' | 'net'>;

/**
 * Two of the three amounts give the third. Where gross and net are there the fee is what lies between them: reports
 * split it over several columns, or write its percentage. Null for money that went back, or never came.
 */
function amountsReader(rows: readonly Row[], mapping: ColumnMapping): (row: Row) => Amounts | null {
  const { gross, grossOfPart, fee, net } = mapping;
  const cell = cellReader(rows, [gross, grossOfPart, fee, net]);
  const read = (row: Row, column?: number): number | undefined => {
    const amount = cell(row, column);
    return Number.isNaN(amount) ? undefined : amount;
  };
  return (row) => {
    const given = { fee: Math.abs(read(row, fee) ?? 0), net: read(row, net) };
    const sold = paidGross(read(row, gross), read(row, grossOfPart), given.net, row, mapping);
    if ((sold ?? given.net ?? 0) < 0) return null;
    // Cash is there, though no machine pays it out.
    const isCash = methodOf(cellOf(row, mapping.method)).method === 'dinheiro';
    if (sold && given.net === 0 && !given.fee && !isCash) return null;
    const whole = sold ?? (given.net ?? 0) + given.fee;
    const paid = given.net ? Math.abs(given.net) : whole - given.fee;
    return { gross: r2(whole), fee: Math.max(0, r2(whole - paid)), net: r2(paid) };
  };
}

/** A row may pay one instalment, and name the amount of the whole sale. */
function paidGross(
  gross: number | undefined,
  ofPart: number | undefined,
  net: number | undefined,
  row: Row,
  mapping: ColumnMapping,
): number | undefined {
  if (ofPart && (net ? net <= ofPart : mapping.part !== undefined)) return ofPart;
  const parts = installmentsOf(row, mapping);
  // No fee takes half of a sale.
  return gross && net && net > 0 && parts > 1 && net * parts <= gross ? gross / parts : gross;
}

function timeIn(cell: string): Time | null {
  const [, hours, minutes] = /(\d\d?):(\d\d)/.exec(cell) ?? [];
  return minutes ? `${pad(Number(hours))}:${minutes}` : null;
}
