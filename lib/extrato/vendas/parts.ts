/*
 * Reads instalments out of a row and recognises sales that a report lists once per instalment. The
 * count comes from the `installments` column, or else from `part`.
 */
import { cellOf } from '@/lib/format/columns';

import { norm } from '../leitura/text';
import type { ColumnMapping } from '../records';

type Row = readonly string[];

/** "2/3", "2 de 3": the second instalment of three. */
const PART = /^\s*\d+ ?(?:\/|de) ?(\d+)/;

const partsIn = (row: Row, { installments, part }: ColumnMapping): string =>
  cellOf(row, installments ?? part);

export const isPart = (row: Row, mapping: ColumnMapping): boolean => PART.test(partsIn(row, mapping));

export function installmentsOf(row: Row, mapping: ColumnMapping): number {
  const parts = partsIn(row, mapping);
  // "2/3" gives 3, "10x" gives 10, "36x" is held to 24, and a cell without digits gives 1.
  return Math.min(24, Number((PART.exec(parts)?.[1] ?? parts).replace(/\D/g, '')) || 1);
}

/** Reports of sales, which say nothing of payouts, may show the whole sale once for each of its instalments. */
export function repeatedSales(titles: Row, mapping: ColumnMapping): (row: Row) => boolean {
  const isOfSale = /venda|transacao/.test(norm(cellOf(titles, mapping.gross)));
  if (!isOfSale || mapping.payout !== undefined) return () => false;
  const shown = new Map<string, string>();
  return (row) => {
    if (!isPart(row, mapping)) return false;
    const parts = partsIn(row, mapping);
    const sale = row.filter((_, column) => column !== (mapping.installments ?? mapping.part)).join('|');
    // Of otherwise equal rows 1/3, 2/3 and 3/3 the first is kept and the others are repeats. A
    // second 1/3 is kept as another sale.
    if (!shown.has(sale)) shown.set(sale, parts);
    return shown.get(sale) !== parts;
  };
}
