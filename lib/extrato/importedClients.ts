import type { DayMonth } from '@/lib/clientes/birthday';
import { areaCodeFor, phoneOf } from '@/lib/clientes/contatos/contactPhone';
import { isHeader, readContactRows, type ContactRow } from '@/lib/clientes/contatos/contactRows';
import { readCards } from '@/lib/clientes/contatos/vcf';
import type { Client } from '@/lib/data/records';
import { cut } from '@/lib/format/cut';
import { phoneKey } from '@/lib/format/e164';
import { fold } from '@/lib/format/search';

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
}

/** The clients of a spreadsheet. The first row may name the columns. */
export function mapClients(table: string[][], clients: Known = []): ReadClients {
  const hasTitles = isHeader(table[0] ?? []);
  const rows = hasTitles ? table.slice(1) : table;
  const people = readContactRows(hasTitles ? table : [['Nome', 'Telefone'], ...table]);
  return named(importedClients(people, clients), (place) => rows[place]!);
}

/** The clients of a vCard file. */
export function parseVCards(text: string, clients: Known = []): ReadClients {
  const list = importedClients(
    readCards(text).map((card) => ({ ...card, service: '' })),
    clients,
  );
  return named(list, (place) => [`Contato ${place + 1}`, list[place]!.phone]);
}

function named(all: readonly ImportedClient[], textOf: (place: number) => string[]): ReadClients {
  const isNamed = ({ name }: ImportedClient) => name.length >= 2;
  return {
    list: all.filter(isNamed),
    unread: all.flatMap((client, place) => (isNamed(client) ? [] : unreadRow(textOf(place), 'sem nome'))),
  };
}

function importedClients(people: readonly ContactRow[], clients: Known): ImportedClient[] {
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

const identities = ({ name, phone }: Pick<Client, 'name' | 'phone'>): string[] =>
  [phoneKey(phone), fold(name).trim()].filter(Boolean);
