/*
 * Checks that a boleto gives the same data from its typed line and from its bars, when a changing
 * field is read, and that the bars lead back to the line. The day is fixed, because the due date
 * depends on it.
 */
import { boletoTyped, factorToDate, lineOf, parseBoleto } from './boleto';

const TODAY = '2026-11-20';
const LINE = '34191790011010435100147910201509516500000012345';
const OTHER_LINE = '836000000015234501231232456789012345567890123456';
const BARS = '34195165000000123451790010104351004791020150';

test('a bank line, pasted with its dots, and the bars below it say the same', () => {
  // The due factor is 1650: 650 days after 2025-02-22, which is 2026-12-04.
  const dotted = '34191.79001 10104.351001 47910.201509 5 16500000012345';
  const info = parseBoleto(dotted, TODAY);
  expect(info).toMatchObject({
    kind: 'bancario',
    bank: '341',
    amount: 123.45,
    due: '2026-12-04',
    valid: true,
  });
  expect(info!.barcode).toBe(BARS);
  expect(parseBoleto(BARS, TODAY)).toEqual(info);
});

test('the general check digit tells a wrong number', () => {
  // The first 12345 in the bars is the amount, so it changes while the check digit stays.
  const info = parseBoleto(BARS.replace('12345', '12346'), TODAY);
  expect(info).toMatchObject({ amount: 123.46, valid: false });
});

test.each([
  ['836', 123.45],
  ['838', 123.45],
  ['837', null],
])('a bill that begins with %s', (start, amount) => {
  // Three digits, a 0, eleven for the amount and 29 nines make the 44 of the bars.
  const code = `${start}0${'12345'.padStart(11, '0')}${'9'.repeat(29)}`;
  expect(parseBoleto(code, TODAY)).toMatchObject({ kind: 'convenio', amount, due: null, valid: true });
});

test('a code without amount and date leaves both open', () => {
  // Factor and amount are all zeros here, which is read as null and not as 0.
  expect(parseBoleto(`34191${'0'.repeat(39)}`, TODAY)).toMatchObject({ amount: null, due: null });
  expect(parseBoleto('9'.repeat(48), TODAY)).toBeNull();
});

test('the days are counted anew since 2025', () => {
  expect([factorToDate(1000, '2025-01-22'), factorToDate(1000, '2025-01-23')]).toEqual([
    '2000-07-03',
    '2025-02-22',
  ]);
});

/** How many digits there were when a code was read, and the amounts. */
const typed = (line: string) =>
  [...line].flatMap((_, place) => {
    // Each step adds one digit to the text before, as typing does; a result at 44 digits would be
    // too early.
    const info = boletoTyped(line.slice(0, place + 1), line.slice(0, place), TODAY);
    return info ? [[place + 1, info.amount]] : [];
  });

test('a line typed digit by digit is read once it is whole', () => {
  expect(typed(OTHER_LINE)).toEqual([[48, 123.45]]);
  expect(typed(LINE)).toEqual([[47, 123.45]]);
});

test('the code of the bars is read when it comes at once, also over an older one', () => {
  const older = `8${BARS.slice(1)}`;
  expect([boletoTyped(BARS, '', TODAY), boletoTyped(BARS, older, TODAY)]).not.toContain(null);
  // One digit deleted from 45 looks like typing, so nothing is read.
  expect(boletoTyped(BARS, `${BARS}1`, TODAY)).toBeNull();
});

test.each([
  LINE,
  '836200000005667800481000180975657313001589636081',
  '858900004609524601791605607593050865831483000010',
])('the bars of %s lead back to it', (line) => {
  // Reading drops the check digits of the parts and `lineOf` computes them again, so these lines
  // need correct ones. The third digit picks the method: 6 goes by ten, 8 by eleven.
  expect(lineOf(parseBoleto(line, TODAY)!.barcode)).toBe(line);
});
