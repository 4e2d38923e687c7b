import type { Sale } from '@/lib/loja/records';

import type { SalesRow } from '../records';

import { salesLines } from './salesPreview';

const row = (key: string, gross = 50): SalesRow => ({
  ...{ key, gross, fee: 0, net: gross, date: '2026-01-10', payoutDate: '2026-01-11' },
  ...{ method: 'debito', methodLabel: 'Débito', installments: 1 },
});
const sale = (total: number, more: Partial<Sale> = {}) => ({ date: '2026-01-10', total, ...more }) as Sale;

test('a sale that is known stays out; one like a typed sale comes in only where the shop gets no second one', () => {
  const rows = [row('known'), row('a'), row('b'), row('c', 30)];
  const sales = [sale(50), sale(30, { canceled: true }), sale(30, { note: 'Importado de Stone' })];
  const marks = (asSales: boolean, byHand: [string, boolean][] = []) =>
    salesLines(rows, { keys: new Set(['known']), sales, asSales, marks: new Map(byHand) }).map(
      ({ dup, include }) => [dup, include],
    );
  expect(marks(true)).toEqual([
    ['repetida', false],
    ['parecida', false],
    [null, true],
    [null, true],
  ]);
  expect(marks(false)[1]).toEqual(['parecida', true]);
  expect(marks(false, [['a', false]])[1]).toEqual(['parecida', false]);
});
