/*
 * Checks which complaint validateTimeOff gives for a period, and which period blockedBy finds for
 * a day.
 */
import { blockedBy, validateTimeOff } from './daysOff';

const FORM = 'Datas no formato DD/MM/AAAA.';
const ORDER = 'A data final deve ser depois da inicial.';
const NAME = 'Dê um nome (ex.: Férias, Feriado).';

// The second row has two mistakes, a last day before the first and no name: the order of the days
// is complained of first.
test.each([
  ['2027-03-08', '2027-03-08', 'Folga', null],
  ['2027-03-08', '2027-03-07', '', ORDER],
  ['2027-03-08', '', 'Folga', FORM],
  ['2027-03-08', '2027-03-09', '  ', NAME],
])('a period from "%s" to "%s" named "%s": %s', (start, end, label, error) => {
  expect(validateTimeOff(start, end, label)).toBe(error);
});

test('a period blocks its days, the first one in the list giving its name', () => {
  const timeOff = [
    { id: '1', start: '2027-03-10', end: '2027-03-12', label: 'Férias' },
    { id: '2', start: '2027-03-09', end: '2027-03-13', label: 'Curso' },
  ];
  // First and last day are blocked too. Curso begins earlier, but on the 10th and 12th Férias wins
  // by standing first in the list.
  const days = ['08', '09', '10', '12', '13', '14'].map((day) => blockedBy(timeOff, `2027-03-${day}`)?.label);
  expect(days).toEqual([undefined, 'Curso', 'Férias', 'Férias', 'Curso', undefined]);
  expect(blockedBy(undefined, '2027-03-10')).toBeUndefined();
});
