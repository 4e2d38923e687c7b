import {
  Contact,
  ContactField,
  ContactsSortOrder,
  getPermissionsAsync,
  requestPermissionsAsync,
} from 'expo-contacts';

/** A person of the phone's address book. */
export interface DeviceContact {
  id: string;
  fullName: string | null;
  phones: { label?: string; number?: string }[];
  emails: { address?: string }[];
  /** Birthday and others; months count from 1. */
  dates: { label?: string; date?: { year?: number; month: number; day: number } }[];
}

/** "denied": can be asked again. "blocked": only the phone's settings help. */
export type ContactsPermission = 'granted' | 'denied' | 'blocked';

const FIELDS = [
  ContactField.FULL_NAME,
  ContactField.PHONES,
  ContactField.EMAILS,
  ContactField.DATES,
] as const;

/** Is there an address book to read at all? */
export const hasAddressBook = true;

export async function contactsPermission(ask: boolean): Promise<ContactsPermission> {
  const { granted, canAskAgain } = await (ask ? requestPermissionsAsync() : getPermissionsAsync());
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

export async function readContacts(offset: number, limit: number): Promise<DeviceContact[]> {
  return Contact.getAllDetails(FIELDS, { offset, limit, sortOrder: ContactsSortOrder.GivenName });
}

/** Null when the person leaves the system's picker without a choice. */
export async function pickContact(): Promise<DeviceContact | null> {
  const contact = await Contact.presentPicker();
  return contact && contact.getDetails(FIELDS);
}
