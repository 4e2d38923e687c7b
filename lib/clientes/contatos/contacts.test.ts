/*
 * Checks how one number is picked for a contact, how the usual area code is found, and how raw
 * contacts become prepared ones. `contact` builds the raw ones without labels; `prepareContacts`
 * drops, merges and sorts them, and its result is what the search runs on.
 */
import type { Client } from '@/lib/data/records';

import { commonDDD, pickPhone } from './contactPhone';
import { prepareContacts, searchContacts, type RawContact } from './contacts';

const contact = (name: string, numbers: string[] = [], emails: string[] = []): RawContact => ({
  id: name,
  name,
  phones: numbers.map((number) => ({ number, label: null })),
  emails,
  birthday: null,
});
/**
 * The two spaces in the first name are there because names match only after white space is
 * collapsed.
 */
const clients = [
  { id: '1', name: 'João  Silva', phone: '(71) 99999-1234' },
  { id: '2', name: 'Ana', phone: '' },
] as Client[];

test('WhatsApp is on the number called mobile, else on any mobile, else on what there is', () => {
  const [home, mobile, other] = [
    { number: '(71) 3333-1234', label: 'home' },
    { number: '(71) 98888-1234', label: 'Móvel' },
    { number: '(71) 97777-1234', label: null },
  ];
  // The mobile comes last, so its label has to win: "Móvel" folds to "movel", where position alone
  // would give 97777-1234.
  expect(pickPhone([home, other, mobile])).toBe('+5571988881234');
  expect(pickPhone([home, other])).toBe('+5571977771234');
  expect(pickPhone([home])).toBe('+557133331234');
  // Without an area code the number has no full form, so nothing is usable.
  expect(pickPhone([{ number: '97777-1234', label: null }])).toBeNull();
});

test('the area code of most numbers, the first one when they are equal', () => {
  // 11 and 71 count one each and the other two numbers nothing; the stable sort keeps 11, counted
  // first.
  expect(commonDDD(['(11) 98888-1234', '(71) 98888-1234', '+1 305 555 1234', '98888-1234'])).toBe('11');
  expect(commonDDD(['(11) 98888-1234', '(71) 98888-1234', '(71) 3333-1234'])).toBe('71');
  expect(commonDDD([])).toBe('');
});

test('clients are known by number, and by name only without one', () => {
  const prepared = prepareContacts(
    [
      contact('Tio João', ['+55 71 99999 1234']),
      contact('joao silva'),
      contact('João Silva', ['98888-1234']),
      contact('Ana', ['+1 305 555 1234']),
      contact('Táxi', ['+376 800 111']),
    ],
    clients,
    '71',
  );
  // "João Silva" has a number that no client has, so his name is not even compared; "joao silva"
  // has none and matches by name.
  expect(prepared.map(({ name, display, dupOf }) => [name, display, dupOf?.by])).toEqual([
    ['Ana', '+13055551234', undefined],
    ['João Silva', '(71) 98888-1234', undefined],
    ['joao silva', '', 'nome'],
    ['Táxi', '+376800111', undefined],
    ['Tio João', '(71) 99999-1234', 'telefone'],
  ]);
});

test('contacts come clean, and once', () => {
  const prepared = prepareContacts(
    [
      contact('  Bia \n Souza ', ['(71) 98888-1234'], [' BIA@x.com', 'bia@x.com', 'sem e-mail']),
      contact('Bia de novo', ['071 98888 1234']),
      contact('', ['(71) 97777-1234']),
      contact('', ['*144']),
      contact('B'),
      contact('Z', ['*144']),
    ],
    [],
  );
  // "Bia de novo" repeats a number already taken. "B" has no phone at all, while "Z" stays because
  // it has one, even if unusable.
  expect(prepared.map(({ name, emails }) => [name, emails])).toEqual([
    ['(71) 97777-1234', []],
    ['Bia Souza', ['bia@x.com']],
    ['Z', []],
  ]);
});

// "9123" runs across the hyphen of 98889-1234, since only digits are compared; "98" is under the
// minimum of three.
test.each([
  ['joao', ['João']],
  ['9123', ['João']],
  ['98', []],
  ['ANA@', ['Ana']],
  [' ', ['Ana', 'João']],
])('"%s" finds %s', (query, names) => {
  const prepared = prepareContacts(
    [contact('João', ['(71) 98889-1234']), contact('Ana', [], ['ana@x.com'])],
    [],
  );
  expect(searchContacts(prepared, query).map(({ name }) => name)).toEqual(names);
});
