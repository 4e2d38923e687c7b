/*
 * Pins how cells and names from bank files become amounts, days, descriptions, keys and banks. An
 * amount that cannot be read is NaN and such a day is an empty text, so neither throws.
 */
import { bankName, detectBank } from './banks';
import { anyDate, brNum, cleanDescription, hash, norm, r2, signatureOf } from './text';

// A lone point is a decimal mark, so 1.234 stays small, while 3.141.592 repeats it and loses both.
// In 1,234,56 only the first comma turns into a point, which leaves 1.234,56, no number.
test.each([
  ['1.234,56', 1234.56],
  ['1,234.56', 1234.56],
  ['1.234', 1.234],
  ['3.141.592', 3141592],
  ['(50,00)', -50],
  ['50,00 D', -50],
  ['-50,00 D', -50],
  ['50,00 C', 50],
  ['50,00-', -50],
  ['−50,00', -50],
  ['R$ -1.000,00', -1000],
  ['-R$ 318,19', -318.19],
  ["'- 14,01", -14.01],
  ['"+7"', 7],
  ['(-5)', 5],
  ['', NaN],
  ['-', NaN],
  ['..', NaN],
  ['abc', NaN],
  ['1,234,56', NaN],
])('the number %j', (text, amount) => expect(brNum(text)).toBe(amount));

test.each([
  ['15/01/2024', '2024-01-15'],
  ['01/15/2024', '2024-01-15'],
  ['15/01/24', '2024-01-15'],
  ['16.05.2026 08:47', '2026-05-16'],
  ['2024-1-5', '2024-01-05'],
  ['20240115', '2024-01-15'],
  ['20240115103000[-3:BRT]', '2024-01-15'],
  ['20240115030000.000', '2024-01-15'],
  ['15 jan 2024', '2024-01-15'],
  ['15 de março de 2024', '2024-03-15'],
  ['27 Aug, 2026 · 18:38', '2026-08-27'],
  [45306, '2024-01-15'],
  ['45306', '2024-01-15'],
  ['45306.75', '2024-01-15'],
  ['31/12/1989', ''],
  ['00/00/0000', ''],
  ['31/02/2024', ''],
  ['15 abc 2024', ''],
  [15000, ''],
])('the day %j', (cell, day) => expect(anyDate(cell)).toBe(day));

test('a month may come first', () => expect(anyDate('01/02/2024', 'mdy')).toBe('2024-01-02'));

test('what devices must agree on', () => {
  // These values serve as keys: another result would no longer find columns saved under an old
  // signature. The empty text gives the start value, 5381, in base 36.
  expect([hash(''), hash('abc')]).toEqual(['45h', '3772q3']);
  expect(signatureOf(['Data', 'Descrição', 'Valor'])).toBe('h:1gi5re0');
  // Math.round takes -12.5 to -12 and 12.5 to 13; adding 0 turns the -0 from -0.001 into 0.
  expect([r2(-0.125), r2(0.125), r2(-0.001)]).toEqual([-0.12, 0.13, 0]);
  expect(norm(' Lançamento\u00a0 ÚNICO ')).toBe('lancamento unico');
});

// The emoji takes two units, 140 and 141, so it is dropped whole rather than halved.
test.each([
  ['  - PIX   ENVIADO – ', 'PIX ENVIADO'],
  ['a\u0000b\ud800', 'a b'],
  [`${'a'.repeat(139)}😀`, 'a'.repeat(139)],
  [' - ', 'Lançamento'],
])('the description %j', (text, clean) => expect(cleanDescription(text)).toBe(clean));

test.each([
  [['0260'], 'nubank'],
  [[undefined, '', '1'], 'bb'],
  [['Extrato Banco do Brasil'], 'bb'],
  [['de Santander para Bradesco'], 'bradesco'],
  [['internet', 'Itaú'], 'itau'],
  [['caixa 2027'], 'caixa'],
  [['fluxo de caixa', 'Caixa do salão'], null],
  [['nada'], null],
])('the bank of %j', (texts, bank) => expect(detectBank(texts)).toBe(bank));

test('a bank has a name', () => expect([bankName('c6'), bankName('x')]).toEqual(['C6 Bank', null]));
