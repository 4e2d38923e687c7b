/*
 * Runs the reading of the address book and the picking of one contact against a mocked native
 * module, which serves slices of `book` or a single person. Both ways must give the same contact,
 * `read`.
 */
import { contactsPermission, pickContact, readContacts } from '@/native/contacts';

import { loadDeviceContacts, pickOneContact } from './deviceContacts';

/**
 * The phone without a number and the e-mail without an address must be dropped, and the birthday
 * found by its label, not its place.
 */
const person = (id: number) => ({
  id: String(id),
  fullName: `Pessoa ${id}`,
  phones: [{ label: 'mobile', number: '98888-1234' }, { label: 'home' }],
  emails: [{}, { address: 'a@x.com' }],
  dates: [
    { label: 'anniversary', date: { month: 1, day: 1 } },
    { label: 'birthday', date: { month: 3, day: 5 } },
  ],
});
/**
 * With pages of 500 this takes four reads, of 500, 500, 1 and 0 contacts; the empty one ends the
 * loop.
 */
const book = Array.from({ length: 1001 }, (_, id) => person(id));

jest.mock('@/native/contacts');
beforeEach(() => {
  jest.mocked(contactsPermission).mockResolvedValue('granted');
  jest.mocked(readContacts).mockImplementation(async (offset, limit) => book.slice(offset, offset + limit));
  jest.mocked(pickContact).mockResolvedValue(person(7));
});

const read = {
  id: '7',
  name: 'Pessoa 7',
  phones: [{ number: '98888-1234', label: 'mobile' }],
  emails: ['a@x.com'],
  birthday: '03-05',
};

test('the address book is read to its end', async () => {
  const contacts = await loadDeviceContacts();
  expect(contacts).toHaveLength(1001);
  expect(contacts[7]).toEqual(read);
});

test('one contact is chosen, or none, or it says why', async () => {
  expect(await pickOneContact()).toEqual(read);
  jest.mocked(pickContact).mockResolvedValue(null);
  expect(await pickOneContact()).toBeNull();
  jest.mocked(pickContact).mockRejectedValue(new Error('No picker on this phone'));
  expect(await pickOneContact()).toBe('failed');
  // The picker still rejects here, so "blocked" shows that the permission is looked at first.
  jest.mocked(contactsPermission).mockResolvedValue('blocked');
  expect(await pickOneContact()).toBe('blocked');
});
