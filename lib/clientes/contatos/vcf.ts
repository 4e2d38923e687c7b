import { normBirthday } from '../birthday';

import type { RawContact } from './contacts';

interface Property {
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
    const contact = {
      id: `vcf${index}`,
      name: plain(first('FN')) || fullName(first('N')),
      phones: all('TEL').map(({ value, parameters }) => ({
        // Version 4 writes numbers as links.
        number: plain(value).replace(/^tel:/i, ''),
        label: labelOf(parameters),
      })),
      emails: all('EMAIL').map(({ value }) => plain(value)),
      birthday: normBirthday(first('BDAY')),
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
  const [, name, parameters = '', value] = /^(?:item\d+\.)?([\w-]+)(;[^:]*)?:(.*)$/is.exec(line) ?? [];
  if (!name || value === undefined) return [];
  const isEncoded = /QUOTED-PRINTABLE/i.test(parameters);
  return [{ name: name.toUpperCase(), parameters, value: isEncoded ? decode(value) : value }];
}

/** Each "=C3" is a byte of UTF-8. */
function decode(text: string): string {
  return text.replace(/(?:=[0-9a-f]{2})+/gi, (bytes) => {
    const values = bytes.slice(1).split('=');
    return new TextDecoder().decode(Uint8Array.from(values, (value) => parseInt(value, 16)));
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
