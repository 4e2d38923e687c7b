/*
 * Runs `monthPay` for December 2026 on entries that first go through `unifiedMonth`, as both need
 * the same list. The income of 2,486.05 less the tax of 86.05 leaves a profit of 2,400, half of it
 * pro-labore.
 */
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';

import { DEFAULT_SETTINGS } from '../settings';
import { entry } from '../testing/records';
import { unifiedMonth } from '../unifiedMonth';

import { monthPay } from './monthPay';

const earned = entry({ type: 'receita', scope: 'negocio', amount: 2486.05, date: '2026-12-10' });
const pay = (date: string, description: string) =>
  entry({ type: 'receita', category: 'Pró-labore', amount: 500, date, description });

const december = (...more: (typeof earned)[]) => {
  const entries = [earned, ...more];
  return monthPay(
    '2026-12',
    unifiedMonth(moneyRecords({ txs: entries }), '2026-12'),
    { ...DEFAULT_SETTINGS, meiEnabled: true },
    entries,
  );
};

// A named month beats the date, and a named year beats nearness. "Dezembro" alone on 5 January
// 2027 means December 2026, the nearest one.
test.each([
  ['2026-12-30', 'Pró-labore', 500],
  ['2027-01-05', 'Pró-labore Dezembro 2026', 500],
  ['2027-01-05', 'Pró-labore de dezembro', 500],
  ['2027-01-05', 'Pró-labore', 0],
  ['2026-12-30', 'Pró-labore Janeiro 2027', 0],
  ['2026-12-01', 'pro-labore de novembro', 0],
  ['2026-12-01', 'Pró-labore dezembro/2025', 0],
])('what was taken on %s as "%s" counts for the month that it names', (date, description, taken) => {
  expect(december(pay(date, description))).toMatchObject({
    profit: 2400,
    prolabore: 1200,
    taken,
    left: 1200 - taken,
  });
});

// The tax lowers the profit once: as an estimate, or as an expense that sets the estimate to 0.
test('the monthly tax is estimated until it is among the expenses', () => {
  const das = entry({ category: 'DAS MEI', scope: 'negocio', amount: 86.05, date: '2026-12-20' });
  expect([december(), december(das)]).toMatchObject([
    { das: 86.05, profit: 2400 },
    { das: 0, profit: 2400 },
  ]);
});
