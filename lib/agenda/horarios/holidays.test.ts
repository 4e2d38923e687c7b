/*
 * Checks the computed Easter, the holidays counted from it, and which of them still lack a period.
 */
import { easter, missingHolidays, nationalHolidays } from './holidays';

// In 2026 Easter is 5 April: 48 days earlier is 16 February, 60 days later 4 June.
test('the movable holidays follow Easter', () => {
  expect([2025, 2026, 2038].map(easter)).toEqual(['2025-04-20', '2026-04-05', '2038-04-25']);
  const of = (year: number) => nationalHolidays(year).map(({ date, name }) => `${date.slice(5)} ${name}`);
  // Nine fixed dates and four movable ones.
  expect(of(2026)).toHaveLength(13);
  expect(of(2026)).toEqual(
    expect.arrayContaining([
      '02-16 Carnaval',
      '02-17 Carnaval',
      '04-03 Sexta-feira Santa',
      '06-04 Corpus Christi',
    ]),
  );
  // Good Friday may lie before, on or after Tiradentes.
  expect(of(2038).slice(3, 5)).toEqual(['04-21 Tiradentes', '04-23 Sexta-feira Santa']);
});

test('a holiday is missing until a period begins on it; a day that is over is not', () => {
  const missing = missingHolidays([], '2027-12-25');
  expect(missing.map(({ date }) => date).slice(0, 2)).toEqual(['2027-12-25', '2028-01-01']);
  // One period beginning on each missing date is enough to empty the list.
  const timeOff = missing.map(({ date, name }) => ({ id: date, start: date, end: date, label: name }));
  expect(missingHolidays(timeOff, '2027-12-25')).toEqual([]);
});
