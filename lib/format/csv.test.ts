/*
 * Checks the exact text `toCSV` produces: quoting, the apostrophe before formulas, two decimals
 * and the leading mark. The cell x after each case shows that the separator still follows it.
 */
import { toCSV } from './csv';

test.each([
  ['Ana', 'Ana'],
  ['a;b', '"a;b"'],
  ['a "b"', '"a ""b"""'],
  ['a\r\nb', '"a\r\nb"'],
  ['=SOMA(B2)', `"'=SOMA(B2)"`],
  ['+55 71 99999-0000', `"'+55 71 99999-0000"`],
  ['+351 912 345 678', '+351 912 345 678'],
  ['-5', `"'-5"`],
  ['@a', `"'@a"`],
  ['\t=1', `"'\t=1"`],
  [-5, '-5'],
  [1234.5, '1234,50'],
  [NaN, ''],
  [Infinity, ''],
  [null, ''],
])('%j is written %j', (cell, written) => {
  expect(toCSV(['Nome', '=1'], [[cell, 'x']])).toBe(`\ufeffNome;"'=1"\r\n${written};x\r\n`);
});

test('an empty list has its header', () => {
  expect(toCSV(['Nome'], [])).toBe('\ufeffNome\r\n');
});
