import type { ContactsPermission, DeviceContact } from './contacts';

/** A browser opens no address book: contacts come from a file. */
export const hasAddressBook = false;

export const contactsPermission = async (_ask: boolean): Promise<ContactsPermission> => 'blocked';
export const readContacts = async (_offset: number, _limit: number): Promise<DeviceContact[]> => [];
export const pickContact = async (): Promise<DeviceContact | null> => null;
