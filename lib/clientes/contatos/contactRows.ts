import { isSum } from '@/lib/extrato/leitura/headers';
import { cellOf, isShortened } from '@/lib/format/columns';
import { dateOrder } from '@/lib/format/dateOrder';
import { fold } from '@/lib/format/search';

import { birthdayIn } from './birthdayIn';
import { contactColumns, contactHeader } from './contactColumns';
import { numbersIn, PLACE } from './contactPhone';
import type { RawContact } from './contacts';

/** A person in a table, with what a list of clients may say beside what address books know. */
export interface ContactRow {
  contact: RawContact;
  notes: string;
  service: string;
  /** As it stands in the table. */
  row: string[];
  /** Numbers of which a spreadsheet has kept only the beginning. */
  shortened: string[];
}

/** The people of a table as address books and other apps export it, row by row. */
export function readContactRows(table: string[][]): ContactRow[] {
  const header = contactHeader(table);
  const titles = table[header] ?? [];
  const rows = table.slice(header + 1).filter((row) => !isSum(row));
  const columns = contactColumns(titles, rows);
  const phones = columns.phones.map((column) => ({
    column,
    labels: labelColumn(titles, column),
    // "DDD, Telefone, DDD, Celular"
    areaCodes: [...columns.areaCodes.filter((code) => code < column).slice(-1), ...columns.areaCodes],
  }));
  const order = dateOrder(rows.map((row) => cellOf(row, columns.birthday)));

  const isBoth = columns.phones.some((column) => column === columns.name);
  return rows.map((row, index) => {
    const cell = (column?: number) => cellOf(row, column);
    const name = fullName(cell(columns.name), columns.nameParts.map(cell));
    return {
      contact: {
        id: `csv${index}`,
        name: isBoth ? name.replace(PLACE, '').replace(NUMBER_BEHIND, '') : name,
        phones: phones.flatMap(({ column, labels, areaCodes }) => {
          const areaCode = areaCodes.map((code) => areaCodeIn(cell(code))).find(Boolean);
          const label = labels === undefined ? fold(titles[column]) : cell(labels);
          return numbersIn(cell(column), areaCode).map((number) => ({ number, label }));
        }),
        emails: columns.emails.flatMap((column) => cell(column).split(/\s*:::\s*/)).filter(Boolean),
        birthday: birthdayIn(cell(columns.birthday), order),
      },
      notes: cell(columns.notes),
      service: cell(columns.service),
      row,
      shortened: phones.map(({ column }) => cell(column)).filter(isShortened),
    };
  });
}

/** Lists pasted from a chat have both in one cell: "Ana Castro - 71 99999-1234". */
const NUMBER_BEHIND = /(?<=\p{L}.*?)[\s:–-]+\+?[(\d][\d\s().-]{6,}\d$/u;

/** "71", "(071)", or 71.0 as some programs write it. */
const areaCodeIn = (cell: string): string | undefined => /^\D*0?([1-9]{2})\D*0*$/.exec(cell)?.[1];

/** Some have the whole name beside its parts, others call only the first one "Nome". */
function fullName(name: string, parts: readonly string[]): string {
  const missing = parts.filter((part) => part && !fold(` ${name} `).includes(fold(` ${part} `)));
  return [name, ...missing].join(' ').replace(/\s+/g, ' ').trim();
}

/** "Phone 1 - Value" is labelled by "Phone 1 - Type" or "Phone 1 - Label". */
function labelColumn(header: readonly string[], column: number): number | undefined {
  const titles = header.map(fold);
  return ['type', 'label', 'tipo', 'rotulo']
    .map((kind) => titles.indexOf((titles[column] ?? '').replace(/value|valor/, kind)))
    .find((found) => found !== -1 && found !== column);
}
