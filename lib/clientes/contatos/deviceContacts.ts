import { pad } from '@/lib/format/dates';
import { contactsPermission, pickContact, readContacts, type DeviceContact } from '@/native/contacts';

import { normBirthday, type DayMonth } from '../birthday';

import type { RawContact } from './contacts';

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

/** One contact, chosen by the person; null when none was. */
export async function pickOneContact(): Promise<RawContact | null> {
  try {
    // The picker opens without the permission, but then gives a contact that can't be read.
    if ((await contactsPermission(true)) !== 'granted') return null;
    const contact = await pickContact();
    return contact && fromDevice(contact);
  } catch {
    return null;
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
