import { cp1252, utf8Strict } from '@/lib/extrato/bytes';

import { birthdayIn } from './birthdayIn';
import type { RawContact } from './contacts';

interface Property {
  /** "item1", by which an iPhone ties a label of one's own to a number. */
  group: string;
  name: string;
  /** ";TYPE=CELL;PREF=1" */
  parameters: string;
  /** Still escaped. */
  value: string;
}

/** The contacts of a vCard file, of any version. */
export const parseVcf = (text: string): RawContact[] => readCards(text).map(({ contact }) => contact);

/** The same, each with the notes about the person. */
export function readCards(text: string): { contact: RawContact; notes: string }[] {
  const [, ...cards] = unfold(text).split(/BEGIN:VCARD/i);
  return cards.map((card, index) => {
    const properties = card.split(/\r?\n/).flatMap(readLine);
    const all = (name: string) => properties.filter((property) => property.name === name);
    const first = (name: string) => all(name)[0]?.value ?? '';
    const ownLabel = (group: string) =>
      plain(all('X-ABLABEL').find((label) => group && label.group === group)?.value ?? '');
    const contact = {
      id: `vcf${index}`,
      name: plain(first('FN')) || fullName(first('N')),
      phones: all('TEL').map(({ group, value, parameters }) => ({
        // Version 4 writes numbers as links.
        number: plain(value).replace(/^tel:/i, ''),
        label: /whats/i.test(ownLabel(group)) ? 'whatsapp' : labelOf(parameters),
      })),
      emails: all('EMAIL').map(({ value }) => plain(value)),
      birthday: birthdayIn(first('BDAY')),
    };
    return { contact, notes: plain(first('NOTE').replace(/\\n/gi, '\n')) };
  });
}

/** One line for each property. Quoted-printable text has line breaks of its own, after a "=". */
function unfold(text: string): string {
  return text
    .replace(/^[^:\r\n]*QUOTED-PRINTABLE[^:\r\n]*:(?:.*=\r?\n)+/gim, (lines) => lines.replace(/=\r?\n/g, ''))
    .replace(/\r?\n[ \t]/g, '');
}

function readLine(line: string): Property[] {
  const [, group = '', name, parameters = '', value] =
    /^(?:(item\d+)\.)?([\w-]+)(;[^:]*)?:(.*)$/is.exec(line) ?? [];
  if (!name || value === undefined) return [];
  const isEncoded = /QUOTED-PRINTABLE/i.test(parameters);
  return [{ group, name: name.toUpperCase(), parameters, value: isEncoded ? decode(value) : value }];
}

/** Each "=C3" is a byte of UTF-8, or of what phones wrote before it. */
function decode(text: string): string {
  return text.replace(/(?:=[0-9a-f]{2})+/gi, (bytes) => {
    const values = Uint8Array.from(bytes.slice(1).split('='), (value) => parseInt(value, 16));
    return utf8Strict(values) ?? cp1252(values);
  });
}

/** Family name; given name; others. */
function fullName(value: string): string {
  const [family = '', given = '', others = ''] = value.split(/(?<!\\);/).map(plain);
  return [given, others, family].filter(Boolean).join(' ');
}

function labelOf(parameters: string): string {
  const label = /;TYPE=([^;]*)/i.exec(parameters) ?? /;(CELL|HOME|WORK|MAIN)/i.exec(parameters);
  return label?.[1]?.toLowerCase() ?? '';
}

const plain = (value: string): string => value.replace(/\\([,;])/g, '$1').trim();
