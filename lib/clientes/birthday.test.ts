/*
 * Checks how birthdays are read, masked, shown, repeated each year and taken from address books.
 * Dates are strings, MM-DD or with the year in front, and the current day is passed in where it
 * matters, so no result depends on the clock.
 */
import {
  formatBirthday,
  maskDayMonth,
  nextBirthday,
  normBirthday,
  parseBirthday,
  parseDayMonth,
} from './birthday';

const TODAY = '2025-06-16';

// A special date has its month and day checked against a leap year, so 29/02/2023 passes there but
// is no birthday.
test.each([
  ['5/3', '03-05', '03-05'],
  ['05/03/1990', '1990-03-05', '1990-03-05'],
  [' ', '', null],
  ['29/02', '02-29', '02-29'],
  ['29/02/2023', null, '2023-02-29'],
  ['31/04', null, null],
  ['5/13', null, null],
  ['16/06/2025', TODAY, TODAY],
  ['17/06/2025', null, '2025-06-17'],
  ['31/12/1899', null, '1899-12-31'],
  ['5 de março', null, null],
])('"%s" is the birthday %s and the special date %s', (text, birthday, special) => {
  expect(parseBirthday(text, TODAY)).toBe(birthday);
  expect(parseDayMonth(text)).toBe(special);
});

test.each([
  ['2902', '29/02'],
  ['05031990', '05/03/1990'],
  ['5/3/1990', '5/3/1990'],
  ['29/', '29/'],
])('typed as %s it becomes %s', (keys, shown) => {
  // Feeds one key at a time, as the mask reworks its own output: "29" and then "0" gives "29/0".
  expect([...keys].reduce((text, key) => maskDayMonth(text + key), '')).toBe(shown);
});

test.each([
  ['1990-03-05', '05/03/1990'],
  ['03-05', '05/03'],
  [null, ''],
])('%s is shown as "%s"', (birthday, shown) => expect(formatBirthday(birthday)).toBe(shown));

test.each([
  ['01-02', '2025-12-30', '2026-01-02'],
  ['1990-06-16', TODAY, TODAY],
  ['02-29', '2025-01-01', '2025-02-28'],
  ['02-29', '2028-01-01', '2028-02-29'],
])('after %s on %s comes %s', (birthday, today, next) => expect(nextBirthday(birthday, today)).toBe(next));

// A year before 1900, like 1604, counts as unknown and is dropped.
test.each([
  ['--0305', '03-05'],
  ['--03-05', '03-05'],
  ['19900305', '1990-03-05'],
  ['1604-03-05', '03-05'],
  ['1990-03-05T00:00:00Z', null],
  [undefined, null],
])('an address book writes %s for %s', (written, birthday) => expect(normBirthday(written)).toBe(birthday));
