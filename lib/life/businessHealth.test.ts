/*
 * Pins down the limits at which `businessHealth` scores a part, leaves it out or raises an alert,
 * and the days that `prevPeriod` compares with. Each row changes a few fields of one base query
 * and lists the parts and alerts expected, in order. Many rows sit right on a limit or just beside
 * it.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { ReturnInfo } from '@/lib/clientes/returnInfo';
import type { Status } from '@/lib/data/records';

import { businessHealth, prevPeriod } from './businessHealth';

// A day that last month doesn't have becomes its last one, the 29th in a leap year; January goes
// back into the year before.
test.each([
  ['2027-03-31', '2027-02-01', '2027-02-28'],
  ['2028-03-31', '2028-02-01', '2028-02-29'],
  ['2027-01-15', '2026-12-01', '2026-12-15'],
])('%s is compared with the days from %s to %s', (today, from, to) => {
  expect(prevPeriod(today)).toEqual({ from, to });
});

const done = (date: string, value: number) => visit({ date, value, status: 'Realizado' });
const over = (...statuses: Status[]) =>
  statuses.map((status) => visit({ date: '2027-03-01', value: 0, status }));
/**
 * Negative `daysLeft` means days overdue.
 */
const late = (daysLeft: number, hasFuture = false) => ({ daysLeft, hasFuture }) as ReturnInfo;
const ALERT = expect.any(String);

/**
 * The 9th is the last day on which revenue and forecast raise no alert. A goal of 0 leaves out the
 * part `meta`.
 */
const query = { appts: [], returns: [], today: '2027-03-09', goal: 0 };
/**
 * Compares 99 in February with `now` in March: 84.15 is 15% less, so the score is 70 - 22.5 =
 * 47.5, shown as 48.
 */
const shrunk = (now: number) => ({ appts: [done('2027-02-09', 99), done('2027-03-09', now)] });
const R = 'Realizado';

// Three of ten clients late give 100 - 60 = 40; 15 days overdue is not late yet, and from 120 on a
// client leaves the count. The unmarked visit of 15 lifts 84.15 above 99 up to yesterday, which
// stops the alert but not the low score. Visits of 30 January still count on 1 March, exactly 30
// days later. In the last row, 26 by the 10th carries on to 80.6 by the 31st, just above the 80%
// that stops the alert.
test.each([
  ['nothing to compare with', { appts: [done('2027-02-10', 9), done('2027-03-01', 9)] }, [], []],
  ['as much as last month', shrunk(99), [['faturamento', 70, '+0% vs mesmo período do mês passado']], []],
  ['15 % less, which is no alert before the 10th', shrunk(84.15), [['faturamento', 48, ALERT]], []],
  [
    '15 % less on the 10th',
    { ...shrunk(84.15), today: '2027-03-10' },
    [['faturamento', 48, '-15% vs mesmo período do mês passado']],
    ['Faturamento caiu 15% em relação ao mesmo período do mês passado'],
  ],
  [
    '15 % less, and a visit of yesterday that nobody has marked',
    {
      appts: [...shrunk(84.15).appts, visit({ date: '2027-03-10', value: 15, status: 'Agendado' })],
      today: '2027-03-11',
    },
    [['faturamento', 48, ALERT]],
    [],
  ],
  ['nothing yet on the first day', { appts: [done('2027-02-01', 99)], today: '2027-03-01' }, [], []],
  ['14 % less', shrunk(85.14), [['faturamento', 49, ALERT]], []],
  [
    '30 % of the clients gone',
    // Of four months ago nobody speaks any more.
    { returns: [late(-16), late(-119), late(-16), ...Array(7).fill(late(-15)), late(-120), late(-900)] },
    [['velmora', 40, '3 de 10 cliente(s) com velmora atrasado há mais de 15 dias']],
    [ALERT],
  ],
  [
    'late clients who are booked',
    { returns: [late(-40, true), { hasFuture: false } as ReturnInfo] },
    [['velmora', 100, ALERT]],
    [],
  ],
  ['four visits', { appts: over(R, R, R, 'No-show', 'Agendado') }, [], []],
  [
    'one of five missed',
    { appts: over(R, R, R, R, 'Cancelado') },
    [['faltas', 40, '20% nos últimos 30 dias']],
    [ALERT],
  ],
  [
    'visits of January, on the first of March',
    { today: '2027-03-01', appts: Array(5).fill(done('2027-01-30', 0)) },
    [['faltas', 100, '0% nos últimos 30 dias']],
    [],
  ],
  ['a poor forecast on the 9th', { goal: 100, forecast: 79 }, [['meta', 79, 'previsão 79% da meta']], []],
  [
    'a poor forecast on the 10th',
    { goal: 100, forecast: 79, today: '2027-03-10' },
    [['meta', 79, ALERT]],
    ['Previsão em 79% da meta do mês'],
  ],
  [
    'a poor forecast, and a month that goes well',
    { goal: 100, soFar: 26, forecast: 30, today: '2027-03-10' },
    [['meta', 30, ALERT]],
    [],
  ],
])('with %s', (_name, fields, parts, alerts) => {
  const health = businessHealth({ ...query, ...fields });
  expect(health.parts.map(({ key, score, detail }) => [key, score, detail])).toEqual(parts);
  expect(health.alerts).toEqual(alerts);
});
