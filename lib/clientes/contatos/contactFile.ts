import { parseTable } from '@/lib/format/parseTable';

import type { RawContact } from './contacts';
import { parseContactsCsv } from './contactsCsv';
import { parseVcf } from './vcf';

/** The contacts that an address book has saved as vCards or as a table. */
export const readContactFile = (text: string): RawContact[] =>
  /BEGIN:VCARD/i.test(text) ? parseVcf(text) : parseContactsCsv(parseTable(text));
