import { readContactRows } from './contactRows';
import type { RawContact } from './contacts';

/** The contacts of a table as address books export it, in Portuguese or English. */
export const parseContactsCsv = (table: string[][]): RawContact[] =>
  readContactRows(table)
    .map(({ contact }) => contact)
    .filter(({ name, phones }) => name || phones.length > 0);
