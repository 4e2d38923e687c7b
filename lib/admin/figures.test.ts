/*
 * Checks the arithmetic and wording of the admin figures with fixed dates and counts, without a
 * backend. The series tests share one list of sign-ups and pass the current day in, so results do
 * not depend on the clock.
 */
import { bootLines, minutesLabel, missingMigration, rate } from './activation';
import { momentText } from './records';
import { byArea, cumulative, daily, weekly } from './series';

const SUNDAY = '2027-01-10';
const signups = [
  { d: '2026-01-01', n: 9 },
  { d: '2027-01-03', n: 1 },
  { d: '2027-01-04', n: 2 },
  // Some drivers give large counts as text.
  { d: SUNDAY, n: '3' as unknown as number },
];

test('weeks go from Monday to Sunday, and the last one is running', () => {
  // 3 January 2027 is a Sunday and closes the week of 28/12; the next week adds 2 and "3" to 5,
  // which joining them as text would not give.
  expect(weekly(signups, SUNDAY).slice(-2)).toEqual([
    { label: '28/12', value: 1 },
    { label: '04/01', value: 5 },
  ]);
  expect(weekly(signups, '2027-01-11').at(-1)).toEqual({ label: '11/01', value: 0 });
});

test('each work area has a bar, also one that nobody opens', () => {
  const opened = (area: string, n: unknown) => ({ area, name: 'Agenda', users: 1, n: n as number });
  // Bars follow the order of AREAS, so the two zeros are loja and pessoal.
  const bars = byArea([opened('servicos', 2), opened('servicos', '3'), opened('geral', 1)]);
  expect(bars.map(({ value }) => value)).toEqual([5, 0, 0, 1]);
});

test('the sum of all weeks ends at the total', () => {
  // The total of 15 includes the 9 sign-ups of a year earlier, so the first of three bars starts
  // at 9 instead of 0.
  expect(cumulative(15, signups, SUNDAY, 3).map(({ value }) => value)).toEqual([9, 10, 15]);
});

test('a day without anybody is a bar of nothing', () => {
  expect(daily(signups, SUNDAY, 3)).toEqual([
    { label: '08', value: 0 },
    { label: '09', value: 0 },
    { label: '10', value: 3 },
  ]);
});

test('moments are those of Salvador', () => {
  // Three hours behind UTC, this moment falls on the previous day, month and year.
  expect(momentText('2027-01-01T02:05:59.123+00:00')).toBe('31/12/26, 23:05');
});

test('shares, spans and start-up times in words', () => {
  expect([rate(1, 3), rate(5, 0)]).toEqual(['33% (1/3)', '—']);
  // Units change at 60 and 1440 minutes, and rounding comes after: 90 gives 2 h, and 1439 still
  // reads 24 h.
  expect([null, 59, 60, 90, 1439, 1440].map(minutesLabel)).toEqual([
    ...['—', '59 min', '1 h', '2 h', '24 h', '1 d'],
  ]);
  expect(
    bootLines([
      { platform: 'web', bucket: 'boot<500', n: 3 },
      { platform: 'android', bucket: 'boot>=8000', n: 2 },
      { platform: 'web', bucket: 'boot<1000', n: 1 },
    ]),
  ).toEqual([
    { platform: 'web', text: '<500 ms: 75% · <1000 ms: 25%' },
    { platform: 'android', text: '>=8000 ms: 100%' },
  ]);
});

test.each([
  ['Could not find the function public.admin_activation', true],
  ['pgrst202', true],
  ['Failed to fetch', false],
  ['', false],
])('"%s" tells of an older backend: %s', (message, missing) => {
  expect(missingMigration(message)).toBe(missing);
});
