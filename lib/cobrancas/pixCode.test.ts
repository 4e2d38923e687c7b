/*
 * Compares finished Pix codes with known texts, then goes through the limits of each field and the
 * cleaning of names, notes and ids. In the expected strings each field is a two-digit tag, a
 * two-digit length and the value.
 */
import { crc16 } from './crc16';
import { buildPix, sanitize, txidFor } from './pixCode';

const key = '123e4567-e12b-12d1-a456-426655440000';
const salon = { key, name: 'Salão Exemplo', city: 'Salvador' };

test('the checksum is the published one', () => {
  expect([crc16('123456789'), crc16('')]).toEqual(['29B1', 'FFFF']);
});

test("the example of the central bank's manual comes out to the letter", () => {
  expect(buildPix({ key, name: 'Fulano de Tal', city: 'BRASILIA' })).toBe(
    `00020126580014br.gov.bcb.pix0136${key}5204000053039865802BR5913Fulano de Tal6008BRASILIA62070503***63041D3D`,
  );
});

test('amount, id and note have their places', () => {
  const code = buildPix({ ...salon, amount: 50, txid: 'ABC-123', description: 'Corte de cabelo' });
  // Field 26 has length 77: 18 for the scheme, 40 for the key and 19 for the note. The checksum is
  // cut off, as the manual's example already covers it.
  expect(code.slice(0, -4)).toBe(
    `00020126770014br.gov.bcb.pix0136${key}0215Corte de cabelo520400005303986540550.00` +
      '5802BR5913Salao Exemplo6008Salvador62100506ABC1236304',
  );
});

// Amounts are rounded to cents first, so 9.995 becomes 10.00, while 0.004 becomes 0 and leaves
// field 54 out: 53 is then followed directly by 58. Texts that cleaning empties lose their field
// or get the fallback, and a long id is cut to 25.
test.each([
  [{ amount: 0.1 + 0.2 }, '54040.30'],
  [{ amount: 9.995 }, '540510.00'],
  [{ amount: 1234567.8 }, '54101234567.80'],
  [{ amount: 0 }, '53039865802BR'],
  [{ amount: 0.004 }, '53039865802BR'],
  [{ amount: -5 }, '53039865802BR'],
  [{ description: '💈✨' }, `0136${key}5204`],
  [{ txid: 'x'.repeat(30) }, `62290525${'x'.repeat(25)}6304`],
  [{ txid: '---' }, '62070503***6304'],
  [{ name: '✨', city: '!!!' }, '5909RECEBEDOR6006BRASIL'],
  [{ name: 'Studio Beleza Rosa e Companhia Ltda' }, '5925Studio Beleza Rosa e Comp60'],
])('%j is written %s', (change, part) => {
  expect(buildPix({ ...salon, ...change })).toContain(part);
});

test('a value that finds no room is refused by its field', () => {
  // With this key of 36 characters, 37 more fill field 26 exactly: 18 + 40 + 41 = 99, the most
  // that two digits can tell.
  const description = 'a'.repeat(37);
  expect(buildPix({ ...salon, description })).toContain(`0237${description}`);
  expect(() => buildPix({ ...salon, description: `${description}a` })).toThrow('Campo 26 longo demais');
  // The key is wrapped before the account is, so its own field fails first.
  expect(() => buildPix({ ...salon, key: 'a'.repeat(100) })).toThrow('Campo 01 longo demais');
});

test('texts lose what banks refuse', () => {
  // `&` and the dash go before blanks are collapsed, so they leave no double blank.
  expect(sanitize('  Açaí & Cia —  São José\tdos Campos ', 40)).toBe('Acai Cia Sao Jose dos Campos');
  expect(sanitize('São José dos Campos', 15)).toBe('Sao Jose dos Ca');
  // The cut at 9 falls just after a blank, which the second trim removes.
  expect(sanitize('São José da Terra', 9)).toBe('Sao Jose');
});

test('a record has one transaction id', () => {
  // The prefix leaves room for 22 characters of the id, which makes 25, the most that `buildPix`
  // keeps.
  expect(txidFor('0f8fad5b-d9cb-469f-a165-70867728950e')).toBe('VLM0F8FAD5BD9CB469FA16570');
});
