/*
 * Checks the decoding of text whose encoding is not told, Base64 in both directions, and the
 * recognition of file kinds by their first bytes.
 */
import { base64ToBytes, bytesToBase64, decodeText, isOle, isPdf, isZip, utf8Strict } from './bytes';

// What is not valid as a whole is decoded in pieces that begin at a line break or "<": c3 alone
// becomes "Ã" by Windows-1252, while 0a c3 a7 stays UTF-8 and gives "\nç".
test.each([
  ['UTF-8', [0x63, 0xc3, 0xa7, 0xe2, 0x82, 0xac], 'cç€'],
  ['UTF-8 with a sign of four bytes', [0xf0, 0x9f, 0x98, 0x80], '😀'],
  ['UTF-8 with its mark', [0xef, 0xbb, 0xbf, 0xc3, 0xa7], 'ç'],
  ['the mark before what is no UTF-8', [0xef, 0xbb, 0xbf, 0xe7], 'ç'],
  ['UTF-16, cut in its last letter', [0xff, 0xfe, 0x41, 0, 0x42], 'A'],
  ['UTF-16 with less than a letter', [0xff, 0xfe, 0x41], ''],
  ['Windows-1252', [0x80, 0x81, 0x93, 0x96, 0x9f, 0xe7], '€\x81“–Ÿç'],
  ['UTF-8 with a letter cut at the end of a line', [0xc3, 0x0a, 0xc3, 0xa7], 'Ã\nç'],
  ['a byte that can begin nothing', [0xc0, 0x80], 'À€'],
  ['a sign cut at the end', [0x41, 0xe2, 0x82], 'Aâ‚'],
  ['a code beyond Unicode', [0xf4, 0x90, 0x80, 0x80], 'ô\x90€€'],
  ['nothing', [], ''],
])('%s', (_name, bytes, text) => {
  expect(decodeText(Uint8Array.from(bytes))).toBe(text);
});

test('a long file comes whole', () => {
  const text = 'Depósito de João 😀\r\n'.repeat(5000);
  const bytes = new TextEncoder().encode(text);
  expect(utf8Strict(bytes)).toBe(text);
  expect(base64ToBytes(bytesToBase64(bytes))).toEqual(bytes);
});

// One sign holds 6 bits, less than a byte, so "Q" gives nothing. Missing padding is no error, and
// spaces, line breaks and the "-" here are passed over.
test.each([
  ['QQ==', [0x41]],
  ['QQ', [0x41]],
  ['Q Q', [0x41]],
  ['Q\r\nU-JD', [0x41, 0x42, 0x43]],
  ['Q', []],
])('Base64 %j', (text, bytes) => {
  expect([...base64ToBytes(text)]).toEqual(bytes);
});

test('a file is known by its first four bytes', () => {
  const kinds = (...bytes: number[]) => [isZip, isPdf, isOle].map((is) => is(Uint8Array.from(bytes)));
  expect(kinds(0x50, 0x4b, 3, 4, 20)).toEqual([true, false, false]);
  expect(kinds(0x25, 0x50, 0x44, 0x46)).toEqual([false, true, false]);
  expect(kinds(0xd0, 0xcf, 0x11, 0xe0)).toEqual([false, false, true]);
  // With three bytes the fourth is undefined, which equals no byte of a mark.
  expect(kinds(0x25, 0x50, 0x44)).toEqual([false, false, false]);
});
