/*
 * Checks the guess of the header row and the step from the chosen columns to a full mapping.
 */
import { guessHeader, mappingOf } from './columnChoice';

test.each([
  ['titles above it', [['Extrato'], ['Quando', 'O quê'], ['05/12/2026', 'PIX']], 1],
  [
    'none',
    [
      ['05/12/2026', 'PIX'],
      ['06/12/2026', 'TED'],
    ],
    0,
  ],
  ['an empty file', [], 0],
])('the row that names the columns: %s', (_name, table, row) => expect(guessHeader(table)).toBe(row));

// Column 0 is falsy, so only undefined may count as not chosen. A date without money gives null,
// as does money without a date.
test('a first column counts as chosen', () => {
  expect(mappingOf({ header: -1, columns: { date: 1, credit: 0 } })).toMatchObject({
    date: 1,
    credit: 0,
    desc: [],
  });
  expect(mappingOf({ header: 0, columns: { date: 0 } })).toBeNull();
  expect(mappingOf({ header: 0, columns: { amount: 0 } })).toBeNull();
});

// Both keys name column 1; the debit stays and the amount is dropped.
test('a list of expenses has its amounts in the column for what went out', () =>
  expect(mappingOf({ header: 0, columns: { date: 0, amount: 1, debit: 1 } })).toMatchObject({
    amount: undefined,
    debit: 1,
  }));
