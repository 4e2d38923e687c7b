/*
 * Checks which months the accountant's link shows and how much of each. `buildShare` gets records
 * spread over several months and a fixed day, so the window of twelve months, the rows kept and
 * the cut for length can be foreseen.
 */
import type { Appointment } from '@/lib/data/records';
import { entry } from '@/lib/pessoal/testing/records';

import { moneyRecords } from '../dinheiro/testing/moneyRecords';

import { buildShare, hasCut, lastMonths } from './share';

const visit = (date: string) =>
  ({ date, time: '10:00', value: 80, payment: 'Pago', status: 'Realizado' }) as Appointment;

test('the last months go back over the year', () => {
  const months = lastMonths('2026-02-15');
  expect(months.slice(0, 3)).toEqual(['2026-02', '2026-01', '2025-12']);
  expect([months.length, months.at(-1)]).toEqual([12, '2025-03']);
});

test('months in which nothing was done are left out, and only the latest three have their rows', () => {
  const { months } = buildShare(
    moneyRecords({
      appointments: ['2026-01-10', '2025-11-10', '2025-02-10'].map(visit),
      txs: [entry({ date: '2025-12-05', type: 'receita' }), entry({ date: '2025-10-05', amount: 30 })],
    }),
    '2026-02-15',
    undefined,
    new Map([['2025-11', '2025-12-02T10:00:00Z']]),
  );
  // February is empty but stays as the current month. December had only personal income, which
  // does not save a month from being left out, yet it takes the third place: November is fourth
  // and has no rows. February 2025 lies outside the twelve months.
  expect(months.map(({ summary, rows, closedAt }) => [summary.month, rows.length, closedAt])).toEqual([
    ['2026-02', 0, null],
    ['2026-01', 1, null],
    ['2025-11', 0, '2025-12-02T10:00:00Z'],
    ['2025-10', 0, null],
  ]);
  expect(months[2]!.summary.services).toBe(80);
});

test('of more rows than a link can hold, the oldest months go without', () => {
  // 200 entries on each day from 1 to 28, days that February has too: 5600 a month.
  const perDay = Array.from({ length: 28 * 200 }, (_, place) => 1 + (place % 28));
  const txs = ['2025-12', '2026-01', '2026-02'].flatMap((month) =>
    perDay.map((day) => entry({ date: `${month}-${String(day).padStart(2, '0')}`, description: 'Compra' })),
  );
  const share = buildShare(moneyRecords({ txs }), '2026-02-28');
  // The length is used up from the newest month on, so the third finds too little left.
  expect(share.months.map(({ rows, isCut = false }) => [rows.length, isCut])).toEqual([
    [5600, false],
    [5600, false],
    [0, true],
  ]);
  expect(hasCut(share)).toBe(true);
  // The backend writes a blank after each comma and colon.
  expect(JSON.stringify(share).replace(/[,:]/g, '$& ').length).toBeLessThan(1_000_000);
});
