/*
 * Checks the arithmetic on days, their written forms and the masks of date and time fields. Days
 * are plain text here, so most cases compare strings; the cases around today take the real clock
 * through `today()` instead of a fixed day.
 */
import * as dates from './dates';

const { addDays, diffDays, weekStart, relDay, today, isValidDate, isValidTime, brToIso, maskDateBR } = dates;

test('days move over the ends of months and years', () => {
  expect(addDays('2024-02-28', 1)).toBe('2024-02-29');
  expect(addDays('2024-02-28', 2)).toBe('2024-03-01');
  expect(addDays('2024-01-01', -1)).toBe('2023-12-31');
});

// These cases only tell something in a time zone with such a change, such as São Paulo's;
// elsewhere they pass as ordinary days.
test('a change of the clocks neither shifts a day nor loses one', () => {
  // In São Paulo the midnight of 4 November 2018 did not exist; 18 February 2018 had begun twice.
  expect(addDays('2018-11-03', 1)).toBe('2018-11-04');
  expect(addDays('2018-11-04', 1)).toBe('2018-11-05');
  expect(diffDays('2018-11-05', '2018-11-04')).toBe(1);
  expect(diffDays('2018-02-18', '2018-02-17')).toBe(1);
  // The day begins at 01:00 there, so adding nine and a half hours to its start would give 10:30.
  // Setting the hours on the clock gives 09:30.
  expect(new Date(dates.toMillis('2018-11-04', '09:30')).getHours()).toBe(9);
});

// 9 February 2025 is a Sunday, day 0 for `getDay`: (0 + 6) % 7 goes back six days, to the 3rd.
test('a week starts on Monday', () => {
  expect(weekStart('2025-02-03')).toBe('2025-02-03');
  expect(weekStart('2025-02-09')).toBe('2025-02-03');
});

test('a day is written in each form', () => {
  expect(dates.fmtBR('2025-02-03')).toBe('03/02/2025');
  expect(dates.fmtShort('2025-02-03')).toBe('03/02');
  expect(dates.fmtLong('2025-02-03')).toBe('seg, 3 fev');
  expect(dates.fmtShort('2025-02-03', '2025-12-31')).toBe('03/02');
  expect(dates.fmtShort('2025-02-03', '2026-01-03')).toBe('03/02/2025');
  expect(dates.fmtLong('2025-02-03', '2026-01-03')).toBe('seg, 3 fev 2025');
  expect(dates.isoToBr('2024-12-25')).toBe('25/12/2024');
  expect(dates.isoToBr('')).toBe('');
});

test('days near today have names', () => {
  const near = [-2, -1, 0, 1, 2].map((days) => relDay(addDays(today(), days)));
  expect(near.slice(1, 4)).toEqual(['ontem', 'hoje', 'amanhã']);
  expect(near[4]).toBe(dates.fmtLong(addDays(today(), 2)));
});

// 2023-02-29 has the right shape, but `Date` rolls it over to 1 March, and written back it no
// longer equals the text.
test.each([
  ['2024-02-29', true],
  ['2023-02-29', false],
  ['2024-13-01', false],
  ['2024-2-1', false],
  ['', false],
])('"%s" is a day: %s', (text, valid) => {
  expect(isValidDate(text)).toBe(valid);
});

test.each([
  ['00:00', true],
  ['23:59', true],
  ['24:00', false],
  ['7:30', false],
  ['07:30h', false],
])('"%s" is a time: %s', (text, valid) => {
  expect(isValidTime(text)).toBe(valid);
});

// 6:00 leaves the digits 600; as no hour begins with 6, a 0 goes in front and 0600 becomes 06:00.
test('a time field takes four digits, whatever else is typed or pasted', () => {
  const typed = ['1', '18', '183', '18:30', '18:305', '18:30h', '6:00'].map(dates.maskTime);
  expect(typed).toEqual(['1', '18', '18:3', '18:30', '18:30', '18:30', '06:00']);
});

// 20122026 ends in a year, so it is turned round; 20121020 ends in 1020, which is none, and stays
// as it is.
test('a day is typed with the year or with the day first', () => {
  const typed = ['20261', '20261231', '2012-10-20', '20/12/2026', '20122026'].map(dates.maskDay);
  expect(typed).toEqual(['2026-1', '2026-12-31', '2012-10-20', '2026-12-20', '2026-12-20']);
});

test('a date field takes digits and gives an existing day', () => {
  const typed = ['2', '25', '251', '2512', '25122', '251220249'].map(maskDateBR);
  expect(typed).toEqual(['2', '25', '25/1', '25/12', '25/12/2', '25/12/2024']);
  expect(brToIso(' 01/05/2024 ')).toBe('2024-05-01');
  // April has 30 days, so this rolls over to 1 May and is refused.
  expect(brToIso('31/04/2024')).toBe('');
  expect(brToIso('1/5/2024')).toBe('');
});
