import { columnsOf } from '@/lib/format/columns';
import { digits, fold } from '@/lib/format/search';

import { birthdayIn } from './birthdayIn';
import type { ContactPhone } from './contactPhone';
import type { RawContact } from './contacts';

/** A person in a table, with what a list of clients may say beside what address books know. */
export interface ContactRow {
  contact: RawContact;
  notes: string;
  service: string;
}

/** The people of a table as address books and other apps export it, row by row. The first row names the columns. */
export function readContactRows([header = [], ...rows]: string[][]): ContactRow[] {
  const { all, first, names, nameParts } = contactColumns(header);
  const phones = all(PHONE, KIND).map((column) => ({
    column,
    title: fold(header[column]),
    labels: labelColumn(header, column),
  }));
  const emails = all(/e-?mail/, KIND);
  const birthday = first(/anivers|nascimento|birth/);
  const notes = first(/obs|nota|notes|anotac/);
  const service = first(/servi|procedimento/);

  return rows.map((row, index) => {
    const cell = (column?: number) => (column === undefined ? '' : (row[column]?.trim() ?? ''));
    return {
      contact: {
        id: `csv${index}`,
        name: fullName(cell(names[0]), nameParts.map(cell)),
        phones: phones.flatMap(({ column, title, labels }) =>
          numbersIn(cell(column), labels === undefined ? title : cell(labels)),
        ),
        emails: emails.flatMap((column) => cell(column).split(/\s*:::\s*/)).filter(Boolean),
        birthday: birthdayIn(cell(birthday)),
      },
      notes: cell(notes),
      service: cell(service),
    };
  });
}

/** Whether a row names columns, and is nobody's: "Ana (cliente antiga)" has a number beside it. */
export function isHeader(row: readonly string[]): boolean {
  const { all, names, nameParts } = contactColumns(row);
  const isData = row.some((cell) => digits(cell).length >= 8);
  return !isData && names.length + nameParts.length + all(PHONE, KIND).length > 0;
}

const PHONE = /\b(tel|cel)(?![a-z])|telef|celul|whats|fone|phone|mobile|movel/;

/** Columns that tell what kind of number or address stands in another one, or how a name sounds. */
const KIND = /type|tipo|label|rotulo|phonetic/;

function contactColumns(header: readonly string[]) {
  const { all, first } = columnsOf(header);
  const nameParts = [
    ...all(/^(first name|given name|primeiro nome)$/),
    ...all(/^(middle name|additional name|nome do meio|segundo nome)$/),
    ...all(/^(last name|family name|sobrenome)$/),
  ];
  const whole = all(/^(nome|name|nome completo|full name|display name|cliente)$/);
  const names =
    whole.length + nameParts.length > 0
      ? whole
      : all(/nome|name|cliente/, /servi|empresa|company|phonetic|file/);
  return { all, first, names, nameParts };
}

/** Some have the whole name beside its parts, others call only the first one "Nome". */
function fullName(name: string, parts: readonly string[]): string {
  const missing = parts.filter((part) => part && !fold(` ${name} `).includes(fold(` ${part} `)));
  return [name, ...missing].join(' ').replace(/\s+/g, ' ').trim();
}

/** "Phone 1 - Value" is labelled by "Phone 1 - Type" or "Phone 1 - Label". */
function labelColumn(header: readonly string[], column: number): number | undefined {
  const titles = header.map(fold);
  return ['type', 'label']
    .map((kind) => titles.indexOf(titles[column]!.replace(/value|valor/, kind)))
    .find((found) => found !== -1 && found !== column);
}

/** One cell can hold several numbers. Excel keeps a plus by an apostrophe before it. */
function numbersIn(cell: string, label: string): ContactPhone[] {
  return cell
    .split(/:::|[/;,]/)
    .filter((piece) => digits(piece).length >= 8)
    .map((piece) => ({ number: piece.trim().replace(/^'/, ''), label }));
}
