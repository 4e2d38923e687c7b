/*
 * Checks the days of a series and the number of visits a typed text stands for. Monthly steps
 * count from the first day, so 31 December leads to 31 January and 29 February.
 */
import { repeatDays, visitCount, type Repeat } from './repeats';

test.each<[Repeat, string, string[]]>([
  ['nao', '2027-03-02', ['2027-03-02']],
  ['semanal', '2027-03-02', ['2027-03-02', '2027-03-09', '2027-03-16']],
  ['quinzenal', '2027-12-20', ['2027-12-20', '2028-01-03', '2028-01-17']],
  ['mensal', '2027-01-15', ['2027-01-15', '2027-02-15', '2027-03-15']],
  ['mensal', '2027-12-31', ['2027-12-31', '2028-01-31', '2028-02-29']],
])('%s from %s', (repeat, first, days) => expect(repeatDays(first, repeat, 3)).toEqual(days));

// 30 is cut to the maximum of 12; zero and unreadable text become 1.
test.each([
  ['4', 4],
  ['30', 12],
  ['0', 1],
  ['', 1],
  ['x', 1],
])('"%s" stands for %i visits', (typed, count) => expect(visitCount(typed)).toBe(count));
