/*
 * Checks `parsePix` against codes from `buildPix`, against hand-made ones written differently, and
 * against broken ones that must give null. The last test takes a code through a pay link and back.
 */
import { crc16 } from './crc16';
import { parsePix } from './parsePix';
import { codeFromHash, payLink } from './payLink';
import { buildPix } from './pixCode';

const code = buildPix({
  key: 'maria@salao.com.br',
  name: 'Maria Souza',
  city: 'Salvador',
  amount: 1234.5,
  txid: 'VLM123',
  description: 'Corte, escova',
});
/**
 * The checksum also covers its own tag and length, `6304`, so that is added before computing it,
 * as in `buildPix`.
 */
const closed = (text: string) => `${text}6304${crc16(`${text}6304`)}`;
/**
 * 27 characters: 4 + 14 for the scheme and 4 + 5 for the key. Hence the `2627` in front of it
 * below; a changed account needs its length changed too.
 */
const account = '0014br.gov.bcb.pix0105a@b.c';

test('a code reads back field by field', () => {
  expect(parsePix(code)).toEqual({
    key: 'maria@salao.com.br',
    description: 'Corte, escova',
    name: 'Maria Souza',
    city: 'Salvador',
    amount: 1234.5,
    txid: 'VLM123',
    valid: true,
  });
  expect(parsePix(buildPix({ key: 'a@b.c', name: 'Ana', city: 'Itu' }))).toMatchObject({
    description: null,
    amount: null,
    txid: null,
    valid: true,
  });
});

test('a changed amount shows in the checksum', () => {
  // The old checksum stays at the end, so the code is still read but marked as not valid.
  expect(parsePix(code.replace('1234.50', '1234.60'))).toMatchObject({ amount: 1234.6, valid: false });
});

test('codes of others may write the same in other ways', () => {
  // The scheme is in capitals, field 54 has length 00, and name, city and additional data are
  // absent. The checksum is then put in lower case, after it was computed.
  const foreign = closed(`0002012627${account.replace('br.gov.bcb.pix', 'BR.GOV.BCB.PIX')}5400`);
  expect(parsePix(foreign.slice(0, -4) + foreign.slice(-4).toLowerCase())).toEqual({
    key: 'a@b.c',
    description: null,
    name: '',
    city: '',
    amount: null,
    txid: null,
    valid: true,
  });
});

// The first rows sit just outside the limits, with 29 and 513 characters. "-4" and " 4" are
// lengths that a plain `Number()` would accept, so they show that only digits may pass, at the top
// level and inside nested fields.
test.each([
  ['', 'nothing'],
  [code.slice(0, 29), 'too short'],
  [code + '0'.repeat(513 - code.length), 'too long'],
  [` ${code}`, 'another start'],
  [closed(`0002012627${account}60-4Itu`), 'a length that leads back'],
  [closed(`0002012631${account}02-4`), 'the same inside the account'],
  [closed(`0002012627${account}620405-4`), 'the same inside the additional data'],
  [closed(`0002012627${account}60 4Itu `), 'a length with a blank'],
  [closed(`0002012627${account.replace('0105', '0199')}`), 'a length past the end'],
  [closed(`0002012618${account.slice(0, 18)}5802BR`), 'no key'],
  [closed(`0002012627${account.replace('bcb', 'xyz')}`), 'another scheme'],
  [closed(`0002012727${account}`), 'the account in another place'],
])('%s is refused: %s', (text) => {
  expect(parsePix(text)).toBeNull();
});

test('a pay link carries the code unchanged', () => {
  const link = payLink('https://velmora.example/', code);
  expect(link).toMatch(/^https:\/\/velmora\.example\/pagar#000201\S+Maria%20Souza\S+$/);
  expect(codeFromHash(new URL(link).hash)).toBe(code);
  // `%E0%A4%A` ends in a broken escape, on which `decodeURIComponent` throws; the result is then
  // empty.
  expect(codeFromHash('#000201%E0%A4%A')).toBe('');
});
