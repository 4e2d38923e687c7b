import { normBirthday, type DayMonth } from '@/lib/clientes/birthday';
import { pickPhone } from '@/lib/clientes/contatos/contactPhone';
import { readCards } from '@/lib/clientes/contatos/vcf';
import type { Client } from '@/lib/data/records';
import { cut } from '@/lib/format/cut';
import { pad } from '@/lib/format/dates';
import { displayPhone, hasCountryCode, phoneKey } from '@/lib/format/e164';
import { formatPhone, withoutPrefix } from '@/lib/format/phone';
import { digits, fold } from '@/lib/format/search';

import { cellOf, columnsOf } from './columns';

/** A client as a file has it. What is not known is empty, and the birthday null. */
export interface ImportedClient {
  name: string;
  phone: string;
  birthday: DayMonth | null;
  notes: string;
  service: string;
}

/** The clients of a spreadsheet, and how many rows had no name. The first row may name the columns. */
export function mapClients(table: string[][]): { list: ImportedClient[]; skipped: number } {
  const [header = []] = table;
  const { all, first } = columnsOf(header);
  const names = [
    ...all(FULL_NAME),
    ...all(/nome|name|cliente/, /servi|sobrenome|last|family|empresa|company/),
  ];
  const phones = [...all(PHONE), ...all(ANY_PHONE, /type|tipo|label/)];
  const surname = first(/^(sobrenome|last name|family name)$/);
  const birthday = first(/anivers|nascimento|birth/);
  const notes = first(/obs|nota|notes|anotac/);
  const service = first(/servi|procedimento/);

  // "Ana (cliente antiga)" is no title: a number stands beside it.
  const isData = header.some((cell) => digits(cell).length >= 8);
  const hasHeader = !isData && names.length + phones.length > 0;
  const rows = hasHeader ? table.slice(1) : table;
  const [name, numbers] = hasHeader ? [names[0], phones] : [0, [1]];

  const list = rows.flatMap((row) => {
    const client = {
      name: cut(fullName(cellOf(row, name), cellOf(row, surname)), 80),
      // Address books have a column for each kind of number, most of them empty.
      phone: numbers.map((column) => phoneIn(cellOf(row, column))).find(Boolean) ?? '',
      birthday: toBirthday(cellOf(row, birthday)),
      notes: cut(cellOf(row, notes), 500),
      service: cut(cellOf(row, service), 80),
    };
    return client.name.length < 2 ? [] : client;
  });
  return { list, skipped: rows.length - list.length };
}

/** The clients of a vCard file. */
export function parseVCards(text: string): ImportedClient[] {
  return readCards(text)
    .map(({ contact, notes }) => ({
      name: cut(contact.name, 80),
      phone: displayPhone(pickPhone(contact.phones)),
      birthday: contact.birthday,
      notes: cut(notes, 500),
      service: '',
    }))
    .filter(({ name }) => name.length >= 2);
}

/** Leaves out who is a client already, or comes twice, by number or by name. */
export function dedupeClients(
  imported: readonly ImportedClient[],
  clients: readonly Pick<Client, 'name' | 'phone'>[],
): { fresh: ImportedClient[]; dups: number } {
  const known = new Set(clients.flatMap(identities));
  const fresh = imported.filter((client) => {
    const own = identities(client);
    const isKnown = own.some((identity) => known.has(identity));
    if (!isKnown) own.forEach((identity) => known.add(identity));
    return !isKnown;
  });
  return { fresh, dups: imported.length - fresh.length };
}

/** Reads a birthday as spreadsheets have it: 15/03/1990, 15.3.90, 15/03, 1990-03-15. */
export function toBirthday(cell?: string): DayMonth | null {
  const text = cell?.trim() ?? '';
  if (/^\d{4}-\d\d-\d\d/.test(text)) return normBirthday(text.slice(0, 10));
  const [, day, month, year] = /^(\d\d?)[/.-](\d\d?)(?:[/.-](\d{2,4}))?$/.exec(text) ?? [];
  if (!inRange(day, 31) || !inRange(month, 12)) return null;
  return normBirthday(
    [year && wholeYear(year), pad(Number(month)), pad(Number(day))].filter(Boolean).join('-'),
  );
}

const FULL_NAME = /^(nome|name|cliente|nome completo|full name|first name|given name)$/;
const PHONE = /^(telefone|celular|whatsapp|fone|phone|telefone 1|phone 1 - value|mobile)$/;
/** "Cel." and "Tel. 2", but not Marcelo, who may stand in the first row of a list without titles. */
const ANY_PHONE = /\b(tel|cel)(?![a-z])|telef|celul|whats|fone|phone|mobile/;

/** Some address books have the whole name, and beside it its parts. */
function fullName(name: string, surname: string): string {
  const isWhole = fold(` ${name}`).endsWith(fold(` ${surname}`));
  return (isWhole ? name : `${name} ${surname}`).replace(/\s+/g, ' ').trim();
}

/** The number of a cell, or the first of several. */
function phoneIn(cell: string): string {
  const number = [cell, ...cell.split(/:::|[/;,]/)].find((text) => /^\d{10,15}$/.test(digits(text))) ?? '';
  return formatPhone(hasCountryCode(number) ? number.trim() : withoutPrefix(digits(number)));
}

const identities = ({ name, phone }: Pick<Client, 'name' | 'phone'>): string[] =>
  [phoneKey(phone), fold(name).trim()].filter(Boolean);

const inRange = (text: string | undefined, most: number): boolean =>
  Number(text) >= 1 && Number(text) <= most;

/** Nobody is born in a year to come: 90 is 1990, 25 is 2025. */
const wholeYear = (year: string): string =>
  year.length > 2 ? year.padStart(4, '0') : `${Number(year) > 30 ? 19 : 20}${year}`;
