import type { MapperField } from './columnChips';
import { anyDate } from './leitura/text';
import type { ColumnMapping, ParsedStatement } from './records';

/** The columns of a file that was not understood, as the person is pointing them out. */
export interface ColumnChoice {
  header: number;
  columns: Partial<ColumnMapping>;
}

export const STATEMENT_FIELDS: readonly MapperField[] = [
  { key: 'date', label: 'Data', required: true },
  { key: 'desc', label: 'Descrição (pode marcar mais de uma)', multi: true },
  { key: 'amount', label: 'Valor (com sinal − para saídas)' },
  { key: 'credit', label: '…ou coluna de Crédito/Entrada' },
  { key: 'debit', label: '…e coluna de Débito/Saída' },
  { key: 'dc', label: 'Coluna D/C (se houver)' },
];

/** What the choice begins with: what was recognised, or nothing. */
export function firstChoice({ mapping, table = [] }: ParsedStatement): ColumnChoice {
  if (!mapping) return { header: guessHeader(table), columns: {} };
  const { header, ...columns } = mapping;
  return { header, columns };
}

/** Null while the date is missing, or any column with money. */
export function mappingOf({ header, columns }: ColumnChoice): ColumnMapping | null {
  const { date, desc = [], amount, credit, debit } = columns;
  if (date === undefined || (amount ?? credit ?? debit) === undefined) return null;
  // What else was recognised stays, but for the sign, which depends on the column of the amount. A list of expenses has one
  // column, which says more as the one for what went out.
  const isSide = amount === credit || amount === debit;
  return { ...columns, header, date, desc, amount: isSide ? undefined : amount, invert: undefined };
}

/** The first row of words above one with a date. */
export function guessHeader(table: string[][]): number {
  const hasDate = (row: string[] = []) => row.some((cell) => anyDate(cell));
  const row = table.slice(0, 30).findIndex((cells, place) => {
    const words = cells.filter((cell) => cell.trim());
    return words.length >= 2 && !hasDate(words) && hasDate(table[place + 1]);
  });
  return Math.max(0, row);
}
