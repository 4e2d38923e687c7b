import type { DayMonth } from '@/lib/clientes/birthday';
import { contactHeader } from '@/lib/clientes/contatos/contactColumns';
import { areaCodeFor, phoneOf } from '@/lib/clientes/contatos/contactPhone';
import { readContactRows, type ContactRow } from '@/lib/clientes/contatos/contactRows';
import { readCards } from '@/lib/clientes/contatos/vcf';
import { groupBy } from '@/lib/data/groupBy';
import type { Client } from '@/lib/data/records';
import { headerIn } from '@/lib/format/columns';
import { cut } from '@/lib/format/cut';
import { phoneKey } from '@/lib/format/e164';
import { fold } from '@/lib/format/search';

import { hasPrices } from './productColumns';
import { unreadRow, type Unread } from './unread';

/** A client as a file has it. What is not known is empty, and the birthday null. */
export interface ImportedClient {
  name: string;
  phone: string;
  birthday: DayMonth | null;
  notes: string;
  service: string;
}

type Known = readonly Pick<Client, 'phone'>[];

interface ReadClients {
  list: ImportedClient[];
  /** Without a name. */
  unread: Unread[];
  /** Numbers of which a spreadsheet has kept only the beginning. */
  shortened: string[];
}

/** The clients of a spreadsheet. A row may name the columns. */
export function mapClients(table: string[][], clients: Known = []): ReadClients {
  // Goods and bills without a word for people are no names.
  const isOther = contactHeader(table) < 0 && headerIn(table, hasPrices) >= 0;
  const people = isOther ? [] : readContactRows(table);
  return {
    ...named(importedClients(people, clients), (place) => people[place]!.row),
    shortened: people.flatMap(({ shortened }) => shortened),
  };
}

/** The clients of a vCard file. */
export function parseVCards(text: string, clients: Known = []): ReadClients {
  const list = importedClients(
    readCards(text).map((card) => ({ ...card, service: '' })),
    clients,
  );
  return { ...named(list, (place) => [`Contato ${place + 1}`, list[place]!.phone]), shortened: [] };
}

function named(
  all: readonly ImportedClient[],
  textOf: (place: number) => string[],
): Pick<ReadClients, 'list' | 'unread'> {
  const isNamed = ({ name }: ImportedClient) => name.length >= 2;
  return {
    list: all.filter(isNamed),
    unread: all.flatMap((client, place) => (isNamed(client) ? [] : unreadRow(textOf(place), 'sem nome'))),
  };
}

function importedClients(
  people: readonly Pick<ContactRow, 'contact' | 'notes' | 'service'>[],
  clients: Known,
): ImportedClient[] {
  const areaCode = areaCodeFor(
    clients,
    people.map(({ contact }) => contact),
  );
  return people.map(({ contact: { name, phones, birthday }, notes, service }) => ({
    name: cut(name, 80),
    phone: phoneOf(phones, areaCode),
    birthday,
    notes: cut(notes, 500),
    service: cut(service, 80),
  }));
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

const identities = (client: Pick<Client, 'name' | 'phone'>): string[] =>
  [phoneKey(client.phone), nameKey(client)].filter(Boolean);

/** What a client of an earlier import gets from a list that knows more. */
export type CompletedClient = Pick<Client, 'id'> & Pick<ImportedClient, 'name' | 'phone' | 'birthday'>;

/** Clients who were imported without a number get that of the row with their name, if nobody else has it here or there. */
export function completedClients(
  imported: readonly ImportedClient[],
  clients: readonly Client[],
): CompletedClient[] {
  const [rows, known] = [groupBy(imported, nameKey), groupBy(clients, nameKey)];
  return [...known].flatMap(([name, [client, ...namesakes]]) => {
    const [row, ...others] = rows.get(name) ?? [];
    const isSure = row?.phone && namesakes.length + others.length === 0;
    if (!isSure || client.source !== 'import' || client.phone) return [];
    return {
      id: client.id,
      name: client.name,
      phone: row.phone,
      birthday: row.birthday ?? client.birthday ?? null,
    };
  });
}

const nameKey = ({ name }: Pick<Client, 'name'>): string => fold(name).trim();
