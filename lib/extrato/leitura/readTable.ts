import { inSteps } from '@/lib/data/inSteps';

import type { ColumnMapping, ParsedStatement } from '../records';

import { applyMapping, FOREIGN } from './applyMapping';
import { detectBank } from './banks';
import { guessByHeader, guessMapping } from './guessMapping';
import { ImportError } from './ImportError';
import { installmentIn } from './installment';
import { invoiceColumns, isInvoice } from './invoice';
import { rowKeys } from './keys';
import { anyDate, norm, signatureOf } from './text';

/** Finds the columns that the person pointed out for a layout. */
export type PresetLookup = (signature: string) => ColumnMapping | null | undefined;

/** Reads the movements of a table. Without a mapping the columns are guessed, and asked for where that fails. */
export const fromTable = inSteps(function* (
  table: string[][],
  format: 'csv' | 'xlsx',
  fileName: string = '',
  known: ColumnMapping | null = null,
): Generator<void, ParsedStatement> {
  const mapping = known ?? guessMapping(table);
  const parsed = {
    format,
    bank: bankOf(table, fileName, mapping),
    rows: [],
    warnings: [],
    table,
    needsMapping: true,
  };
  if (!mapping) return { ...parsed, invoice: false };
  const invoice = isInvoice(table, mapping, fileName);
  const read = yield* remap.steps({ ...parsed, invoice }, mapping, table);
  const { unread = [] } = read;
  if (!read.rows.length && unread.length > 0 && unread.every(({ why }) => why === FOREIGN))
    throw new ImportError('Este extrato não é em reais. Importe o da conta em reais.');
  const warnings = read.rows.length
    ? []
    : ['Não encontrei lançamentos com data e valor. Confira as colunas.'];
  return { ...read, warnings };
});

/** Reads a table again, with the columns that the person pointed out. */
export const remap = inSteps(function* (
  parsed: ParsedStatement,
  mapping: ColumnMapping,
  table: string[][],
): Generator<void, ParsedStatement> {
  const invoice = parsed.invoice || isInvoice(table, mapping);
  const columns = invoice ? invoiceColumns(table, mapping) : mapping;
  const { unread, ...read } = yield* applyMapping.steps(table, columns);
  const movements = read.movements.map((movement) =>
    invoice && !movement.installment
      ? { ...movement, installment: installmentIn(movement.description) }
      : movement,
  );
  yield;
  const rows = rowKeys(movements, 'csv', parsed.bank ? `${parsed.bank}:` : '');
  return {
    ...parsed,
    rows,
    unread,
    invoice,
    mapping: columns,
    signature: mapping.header < 0 ? signatureWithoutHeader(table) : signatureOf(table[mapping.header] ?? []),
    needsMapping: !rows.length,
    warnings: rows.length ? [] : ['Nenhuma linha válida com essas colunas.'],
  };
});

/** The columns that were pointed out for these titles before. They may stand elsewhere this time. */
export function presetByHeader(table: string[][], lookup?: PresetLookup): ColumnMapping | null {
  for (const [header, row] of table.slice(0, 20).entries()) {
    const mapping = lookup?.(signatureOf(row));
    if (mapping) return { ...mapping, header };
  }
  return null;
}

/**
 * The same of a statement, which may have no titles. What is remembered for such files says little of a layout, so it only
 * counts where no header is recognised.
 */
export const findPreset = (table: string[][], lookup?: PresetLookup): ColumnMapping | null =>
  presetByHeader(table, lookup) ??
  (guessByHeader(table) ? null : (lookup?.(signatureWithoutHeader(table)) ?? null));

const signatureWithoutHeader = ([first = []]: string[][]): string => `h:sem-cabecalho:${first.length}`;

/** By the file's name and what stands above the movements: these name other people's banks. */
function bankOf(table: string[][], fileName: string, mapping: ColumnMapping | null): string | null {
  const name = norm(fileName.replace(/\.[a-z]+$/i, '').replace(/[_-]/g, ' '));
  const first = mapping?.header ?? table.findIndex((row) => row.some((cell) => anyDate(cell)));
  const titles = table.slice(0, Math.min(first + 1, 40)).flat();
  return detectBank([name, titles.join(' ')]);
}
