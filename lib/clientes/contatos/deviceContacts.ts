import { pad } from '@/lib/format/dates';
import { contactsPermission, pickContact, readContacts, type DeviceContact } from '@/native/contacts';

import { normBirthday, type DayMonth } from '../birthday';

import type { RawContact } from './contacts';
import type { Refusal } from './refusals';

export { contactsPermission, hasAddressBook } from '@/native/contacts';

/** So many at once, however large the address book is. */
const PAGE = 500;

/** All contacts of the phone. Needs the permission. */
export async function loadDeviceContacts(): Promise<RawContact[]> {
  const contacts: RawContact[] = [];
  for (;;) {
    const page = await readContacts(contacts.length, PAGE);
    if (page.length === 0) return contacts;
    contacts.push(...page.map(fromDevice));
  }
}

/** One contact, chosen by the person, or why there is none; null when they chose none. */
export async function pickOneContact(): Promise<RawContact | Refusal | null> {
  try {
    // The picker opens without the permission, but then gives a contact that can't be read.
    const permission = await contactsPermission(true);
    if (permission !== 'granted') return permission;
    const contact = await pickContact();
    return contact && fromDevice(contact);
  } catch {
    return 'failed';
  }
}

function fromDevice({ id, fullName, phones, emails, dates }: DeviceContact): RawContact {
  return {
    id,
    name: fullName?.trim() ?? '',
    phones: phones.flatMap(({ number, label = null }) => (number ? [{ number, label }] : [])),
    emails: emails.flatMap(({ address }) => address || []),
    birthday: birthdayOf(dates),
  };
}

function birthdayOf(dates: DeviceContact['dates']): DayMonth | null {
  const date = dates.find(({ label }) => label === 'birthday')?.date;
  return date ? normBirthday([date.year, pad(date.month), pad(date.day)].filter(Boolean).join('-')) : null;
}
