/*
 * Feeds shared months, both sound and damaged, through `sharedMonths` and compares what is left.
 */
import { report } from '@/lib/negocio/contador/testing/month';

import { sharedMonths } from './sharedMonths';

test('a month comes through as it was written', () => {
  const { summary } = report({ services: 120, byMethod: { Pix: 50.1 }, meiPct: 50 });
  const rows = [['05/03/2026', 'Loja', 'Receita', 'Venda nº 1 (1 item)', 'Vendas', 'Pix', 50.1]];
  const months = [{ summary, rows, closedAt: '2026-04-02T13:05:00Z' }];
  expect(sharedMonths({ months })).toEqual(months);
});

// The first three entries vanish for want of a valid month. The fourth stays, but its markup and
// the text '50' become 0, its malformed rows are dropped and its closing date becomes null.
test('what a page could not show or would take for code is left out', () => {
  const html = '<img src=x onerror=alert(1)>';
  const months = [
    { summary: { month: html } },
    { summary: { month: '2026-13' } },
    null,
    {
      summary: { month: '2026-03', services: html, meiPct: '50' },
      rows: [[html], 'x', null],
      closedAt: html,
    },
  ];
  expect(sharedMonths({ months })).toEqual([
    { ...report(), closedAt: null, summary: { ...report().summary, meiLimit: 0 } },
  ]);
});

// Data of the wrong shape gives an empty list instead of throwing.
test.each([[null], [{}], [{ months: 'x' }], ['x']])('%j has no months', (data) => {
  expect(sharedMonths(data)).toEqual([]);
});
