import { cellOf } from '@/lib/format/columns';
import { cut } from '@/lib/format/cut';

import type { ColumnMapping } from './records';

/** A question of the form in which a person points out the columns of a table. */
export interface MapperField {
  key: Exclude<keyof ColumnMapping, 'header' | 'invert'>;
  label: string;
  required?: boolean;
  /** Several columns may be chosen, in the order in which they are pressed. */
  multi?: boolean;
}

/** The rows that may name the columns, each with its first words. */
export const headerChips = (table: string[][]): (readonly [row: number, label: string])[] =>
  table.slice(0, 12).flatMap((cells, row) => {
    const words = cells.filter((cell) => cell.trim());
    if (words.length < 2) return [];
    return [[row, `Linha ${row + 1}: ${cut(words.slice(0, 2).join(' · '), 26)}`] as const];
  });

/** Each column by its name, with an example of what stands below it. */
export function columnChips(table: string[][], header: number): string[] {
  const width = Math.max(0, ...table.slice(0, 40).map(({ length }) => length));
  const [names, example] = [table[header] ?? [], table[header + 1] ?? []];
  return Array.from({ length: width }, (_, column) => {
    const name = cut(cellOf(names, column).trim(), 24) || `Coluna ${column + 1}`;
    const value = cut(cellOf(example, column).trim(), 18);
    return value ? `${name} (ex.: ${value})` : name;
  });
}

/** The mapping after a press on a column: a second press takes it away again. */
export function withColumn(
  value: Partial<ColumnMapping>,
  { key, multi }: MapperField,
  column: number,
): Partial<ColumnMapping> {
  if (!multi) return { ...value, [key]: value[key] === column ? undefined : column };
  const chosen = columnsIn(value, key);
  const isChosen = chosen.includes(column);
  return { ...value, [key]: isChosen ? chosen.filter((one) => one !== column) : [...chosen, column] };
}

export const columnsIn = (value: Partial<ColumnMapping>, key: MapperField['key']): number[] =>
  [value[key] ?? []].flat();
