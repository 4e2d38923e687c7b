import { cellOf } from '@/lib/format/columns';

import { cellReader } from '../leitura/amounts';
import { r2 } from '../leitura/text';
import type { ColumnMapping, SalesRow } from '../records';

import { methodOf } from './methodOf';
import { installmentsOf } from './parts';

type Row = readonly string[];

export type Amounts = Pick<SalesRow, 'gross' | 'fee' | 'net'>;

/**
 * Two of the three amounts give the third. Where gross and net are there the fee is what lies between them: reports
 * split it over several columns, or write its percentage. Null for money that went back, or never came.
 */
export function amountsReader(rows: readonly Row[], mapping: ColumnMapping): (row: Row) => Amounts | null {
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
  // No fee takes half of a sale; the first instalment may have a cent more than the others.
  return gross && net && net > 0 && parts > 1 && (net - 0.01) * parts <= gross ? gross / parts : gross;
}
