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

const WITHOUT_DATES = [ContactField.FULL_NAME, ContactField.PHONES, ContactField.EMAILS] as const;
const FIELDS = [...WITHOUT_DATES, ContactField.DATES] as const;

/** Is there an address book to read at all? */
export const hasAddressBook = true;

export async function contactsPermission(ask: boolean): Promise<ContactsPermission> {
  const { granted, canAskAgain } = await (ask ? requestPermissionsAsync() : getPermissionsAsync());
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

export async function readContacts(offset: number, limit: number): Promise<DeviceContact[]> {
  const options = { offset, limit, sortOrder: ContactsSortOrder.GivenName };
  try {
    return await Contact.getAllDetails(FIELDS, options);
  } catch {
    // One date in a form of its own ("05/03/1990"), and the phone gives none of the people. In halves it costs one birthday.
    if (limit === 1) return withoutDates(await Contact.getAllDetails(WITHOUT_DATES, options));
    const half = Math.ceil(limit / 2);
    return [...(await readContacts(offset, half)), ...(await readContacts(offset + half, limit - half))];
  }
}

/** Null when the person leaves the system's picker without a choice. */
export async function pickContact(): Promise<DeviceContact | null> {
  const contact = await Contact.presentPicker();
  if (!contact) return null;
  try {
    return await contact.getDetails(FIELDS);
  } catch {
    const [read] = withoutDates([await contact.getDetails(WITHOUT_DATES)]);
    return read ?? null;
  }
}

const withoutDates = (contacts: Omit<DeviceContact, 'dates'>[]): DeviceContact[] =>
  contacts.map((contact) => ({ ...contact, dates: [] }));
