import { normEmail } from '@/lib/conta/email';
import type { Client } from '@/lib/data/records';
import { cut } from '@/lib/format/cut';
import { displayPhone, phoneKey } from '@/lib/format/e164';
import { sortByName } from '@/lib/format/names';
import { wholeNumber } from '@/lib/format/phone';
import { digits, fold } from '@/lib/format/search';

import type { DayMonth } from '../birthday';

import { pickPhone, type ContactPhone } from './contactPhone';

/** A contact as an address book or a file has it. */
export interface RawContact {
  id: string;
  name: string;
  phones: ContactPhone[];
  emails: string[];
  birthday: DayMonth | null;
}

/** A contact that can become a client. */
export interface PreparedContact extends RawContact {
  /** The number for WhatsApp, and how it is shown. */
  e164: string | null;
  display: string;
  /** Is a client already, known by the number or, without one, by the name. */
  dupOf: { client: Client; by: 'telefone' | 'nome' } | null;
}

/** Cleans the contacts, leaves out what comes twice and marks who is a client. By name. */
export function prepareContacts(
  contacts: readonly RawContact[],
  clients: readonly Client[],
  areaCode?: string,
): PreparedContact[] {
  const byPhone = new Map(clients.map((client) => [phoneKey(client.phone), client]));
  byPhone.delete('');
  const byName = new Map(clients.map((client) => [folded(client.name), client]));
  const clientOf = (name: string, e164: string | null): PreparedContact['dupOf'] => {
    // Two people can share a name, not a number.
    const client = e164 ? byPhone.get(phoneKey(e164)) : byName.get(folded(name));
    return client ? { client, by: e164 ? 'telefone' : 'nome' } : null;
  };

  const prepared = new Map<string, PreparedContact>();
  for (const contact of contacts) {
    const name = cut(oneLine(contact.name), 80);
    const e164 = pickPhone(contact.phones, areaCode);
    // Nobody would know who this client is.
    if (!e164 && (!name || (name.length < 2 && contact.phones.length === 0))) continue;
    const identity = e164 ?? folded(name);
    if (prepared.has(identity)) continue;
    const display = displayPhone(e164);
    const emails = [...new Set(contact.emails.map(normEmail).filter((email) => email !== null))];
    prepared.set(identity, {
      ...contact,
      name: name || display,
      emails,
      e164,
      display,
      dupOf: clientOf(name, e164),
    });
  }
  return sortByName([...prepared.values()], ({ name }) => name);
}

/** Those who can't become clients, for nobody would know who they are. */
export function namelessIn(
  contacts: readonly RawContact[],
  prepared: readonly PreparedContact[],
): { text: string; why: string }[] {
  const known = new Set(prepared.map(({ id }) => id));
  return contacts
    .filter(({ id, name }) => !known.has(id) && oneLine(name) === '')
    .map(({ phones, emails }) => [...phones.map(({ number }) => number), ...emails].filter(Boolean))
    .filter((said) => said.length > 0)
    .map((said) => ({ text: said.join(' · '), why: 'sem nome nem telefone válido' }));
}

/** By name, by e-mail, or by three digits and more of a number. */
export function searchContacts(contacts: readonly PreparedContact[], query: string): PreparedContact[] {
  const text = folded(query);
  if (!text) return [...contacts];
  const number = wholeNumber(query) || digits(query);
  return contacts.filter(
    ({ name, phones, e164, emails }) =>
      folded(name).includes(text) ||
      emails.some((email) => email.includes(text)) ||
      (number.length >= 3 &&
        [e164, ...phones.map((phone) => phone.number)].some((one) => digits(one).includes(number))),
  );
}

const oneLine = (text: string): string => text.replace(/\s+/g, ' ').trim();
const folded = (text: string): string => fold(oneLine(text));
