import { digits, fold } from '@/lib/format/search';

import { normBirthday, type DayMonth } from '../birthday';

import type { ContactPhone } from './contactPhone';
import type { RawContact } from './contacts';

/** The contacts of a table as address books export it. The first row names the columns, in Portuguese or English. */
export function parseContactsCsv([header = [], ...rows]: string[][]): RawContact[] {
  const titles = header.map(fold);
  const columns = (title: RegExp, except?: RegExp) =>
    titles.flatMap((text, column) => (title.test(text) && !except?.test(text) ? [column] : []));

  const fullName = columns(/^(nome|name|nome completo|full name|display name|cliente)$/)[0];
  const nameParts = [
    ...columns(/^(first name|given name|primeiro nome)$/),
    ...columns(/^(middle name|nome do meio)$/),
    ...columns(/^(last name|family name|sobrenome)$/),
  ];
  const phones = columns(/phone|tel|cel|whats|fone|mobile/, KIND).map((column) => ({
    column,
    title: titles[column] as string,
    labels: labelColumn(titles, column),
  }));
  const emails = columns(/e-?mail/, KIND);
  const birthday = columns(/anivers|nascimento|birthday/)[0];

  return rows.flatMap((row, index) => {
    const cell = (column?: number) => (column === undefined ? '' : (row[column]?.trim() ?? ''));
    const name = cell(fullName) || nameParts.map(cell).filter(Boolean).join(' ');
    const numbers = phones.flatMap(({ column, title, labels }) =>
      numbersIn(cell(column), labels === undefined ? title : cell(labels)),
    );
    if (!name && numbers.length === 0) return [];
    return {
      id: `csv${index}`,
      name,
      phones: numbers,
      emails: emails.flatMap((column) => cell(column).split(/\s*:::\s*/)).filter(Boolean),
      birthday: birthdayIn(cell(birthday)),
    };
  });
}

/** Columns that tell what kind of number or address stands in another one. */
const KIND = /type|tipo|label|rotulo/;

/** "Phone 1 - Value" is labelled by "Phone 1 - Type" or "Phone 1 - Label". */
function labelColumn(titles: string[], column: number): number | undefined {
  const title = titles[column] as string;
  return ['type', 'label']
    .map((kind) => titles.indexOf(title.replace(/value|valor/, kind)))
    .find((found) => found !== -1 && found !== column);
}

/** One cell can hold several numbers. */
function numbersIn(cell: string, label: string): ContactPhone[] {
  return cell
    .split(/:::|\//)
    .filter((piece) => digits(piece).length >= 8)
    .map((piece) => ({ number: piece.trim(), label }));
}

function birthdayIn(cell: string): DayMonth | null {
  const [, day, month, year] = /^(\d\d?)\/(\d\d?)(?:\/(\d{4}))?$/.exec(cell) ?? [];
  if (!day || !month) return normBirthday(cell);
  return normBirthday([year, month.padStart(2, '0'), day.padStart(2, '0')].filter(Boolean).join('-'));
}
