import { contactHeader } from './contactColumns';
import { readContactRows } from './contactRows';
import type { RawContact } from './contacts';

/** The contacts of a table as address books export it. Where no row names columns, only numbers tell it from a letter. */
export function parseContactsCsv(table: string[][]): RawContact[] {
  const hasTitles = contactHeader(table) >= 0;
  return readContactRows(table)
    .map(({ contact }) => contact)
    .filter(({ name, phones }) => (hasTitles && name) || phones.length > 0);
}
