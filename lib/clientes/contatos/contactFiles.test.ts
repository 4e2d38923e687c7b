/*
 * Feeds small address books to the two readers, `parseVcf` for the text of vCards and
 * `parseContactsCsv` for rows already split into cells, and compares the contacts they make. Both
 * give the same shape, with ids numbered from 0, and `pickPhone` then chooses one number among a
 * contact's phones.
 */
import { pickPhone } from './contactPhone';
import type { RawContact } from './contacts';
import { parseContactsCsv } from './contactsCsv';
import { parseVcf } from './vcf';

const contact = { name: '', phones: [], emails: [], birthday: null };

test('contact files of the versions 2.1, 3 and 4', () => {
  // A line that begins with a blank goes on from the one before. Only the first blank is the mark
  // of this, so the second stays in the number: "+55 71 97777 1234". BEGIN may be in small
  // letters, and the last card is read although no END closes it.
  const file = [
    'BEGIN:VCARD',
    'VERSION:2.1',
    // A "=" at the end of a line goes on in the next one, here in the middle of a letter and before a blank.
    'N;CHARSET=UTF-8;ENCODING=QUOTED-PRINTABLE:Arag=C3=A3o;Jos=C3=',
    '=A9 Ant=C3=B4nio=',
    ' da Luz;;;',
    'TEL;CELL;PREF:(71) 98888-1234',
    'END:VCARD',
    'begin:vcard',
    'VERSION:3.0',
    'FN:Silva\\, Bia',
    'item1.TEL;type=CELL;type=VOICE:+55 71 97777',
    '  1234',
    'item1.X-ABLABEL:_$!<Mobile>!$_',
    'EMAIL;TYPE=HOME:bia@x.com',
    'BDAY:1990-03-05',
    'END:VCARD',
    'BEGIN:VCARD',
    'VERSION:4.0',
    'N:Lima;Caio;;;',
    'TEL;VALUE=uri:tel:+1-305-555-1234',
    'BDAY:--0305',
  ].join('\r\n');
  // N has the family name first, and the result puts it last; FN is taken as it stands, less the
  // backslash before the comma.
  expect(parseVcf(file)).toEqual([
    {
      ...contact,
      id: 'vcf0',
      name: 'José Antônio da Luz Aragão',
      phones: [{ number: '(71) 98888-1234', label: 'cell' }],
    },
    {
      id: 'vcf1',
      name: 'Silva, Bia',
      phones: [{ number: '+55 71 97777 1234', label: 'cell' }],
      emails: ['bia@x.com'],
      birthday: '1990-03-05',
    },
    {
      ...contact,
      id: 'vcf2',
      name: 'Caio Lima',
      phones: [{ number: '+1-305-555-1234', label: '' }],
      birthday: '03-05',
    },
  ]);
  expect(parseVcf('Nome;Telefone')).toEqual([]);
});

test('older phones wrote names in another alphabet, and an iPhone tells by a label of its own where WhatsApp is', () => {
  // In ISO-8859-1, =E7 is a whole "ç"; read as UTF-8 these bytes would be no valid letters. The
  // label is tied to its number by the shared "item1", and it wins over the first number, which is
  // marked CELL.
  const file = [
    'BEGIN:VCARD',
    'N;CHARSET=ISO-8859-1;ENCODING=QUOTED-PRINTABLE:Gon=E7alves;Jo=E3o;;;',
    'TEL;CELL:(71) 98888-1234',
    'item1.TEL:(71) 97777-1234',
    'item1.X-ABLabel:WhatsApp',
    'BDAY:1990-03-05T00:00:00Z',
  ].join('\n');
  const [{ name, phones, birthday }] = parseVcf(file) as [RawContact];
  expect([name, pickPhone(phones), birthday]).toEqual(['João Gonçalves', '+5571977771234', '1990-03-05']);
});

test('the table of an address book in English', () => {
  // " ::: " parts several values in one cell, and both numbers get the label of that cell's row. A
  // row with nothing but "123" becomes no contact, yet it is counted: Caio gets "csv2", not
  // "csv1".
  const rows = [
    ['First Name', 'Last Name', 'Phone 1 - Label', 'Phone 1 - Value', 'E-mail 1 - Value', 'Birthday'],
    ['Bia', 'Souza', 'Mobile', '(71) 98888-1234 ::: (71) 3333-1234', 'a@x.com ::: b@x.com', '1990-03-05'],
    ['', '', '', '123', '', ''],
    ['Caio'],
  ];
  expect(parseContactsCsv(rows)).toEqual([
    {
      id: 'csv0',
      name: 'Bia Souza',
      phones: [
        { number: '(71) 98888-1234', label: 'Mobile' },
        { number: '(71) 3333-1234', label: 'Mobile' },
      ],
      emails: ['a@x.com', 'b@x.com'],
      birthday: '1990-03-05',
    },
    { ...contact, id: 'csv2', name: 'Caio' },
  ]);
});

test('a table in Portuguese, in which the column is the label', () => {
  // "Tipo de telefone" has the word for phone in it but is no column of numbers, so "casa" is
  // neither a number nor a label here.
  const rows = [
    ['Nome', 'Telefone', 'Celular', 'Tipo de telefone', 'Aniversário'],
    ['Ana', '(71) 3333-1234', '(71) 98888-1234', 'casa', '5/3'],
  ];
  expect(parseContactsCsv(rows)).toEqual([
    {
      id: 'csv0',
      name: 'Ana',
      phones: [
        { number: '(71) 3333-1234', label: 'telefone' },
        { number: '(71) 98888-1234', label: 'celular' },
      ],
      emails: [],
      birthday: '03-05',
    },
  ]);
  expect(parseContactsCsv([])).toEqual([]);
  // A single line of prose must not become a contact named "Uma carta".
  expect(parseContactsCsv([['Uma carta']])).toEqual([]);
});
