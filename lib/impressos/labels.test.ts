/*
 * Follows label counts from the stock to the printed sheet: `setCounts` makes them whole and
 * bounded, `labelRequests` drops the zeros, and `labelsHtml` draws what is left.
 */
import { product } from '@/lib/loja/testing/records';

import { labelRequests, labelsIn, setCounts } from './labelCounts';
import { labelsHtml } from './labels';

const shampoo = product({
  id: 'a',
  name: `Shampoo <Bio> & ${'x'.repeat(40)}`,
  barcode: ' 96385074 ',
  sku: 'S',
});
/**
 * The expected code is the first twelve letters of the id, without hyphens and in capitals.
 */
const candle = product({ id: '3f2a9c1b-77e0-4abc', name: 'Vela', price: 1234.5 });

test('a sheet has a label for each copy, with the code that the scanner finds it by', () => {
  const html = labelsHtml(
    [
      { product: shampoo, copies: 150 },
      { product: candle, copies: 1 },
    ],
    'Ana & Bia',
  );
  expect(html).toContain('Ana &amp; Bia · 101 etiquetas');
  expect(html.match(/class="label"/g)).toHaveLength(101);
  // The name is cut to 40 letters before it is escaped: 16 up to the first "x", then 24 of them.
  // Cutting afterwards would count `&lt;` as four.
  expect(html).toContain(`Shampoo &lt;Bio&gt; &amp; ${'x'.repeat(24)}</div>`);
  expect(html).toContain('<div class="code">96385074</div>');
  expect(html).toMatch(/R\$ 1\.234,50[^]*<div class="code">3F2A9C1B77E0<\/div>/);
});

test('labels are whole, and at most a hundred of one product', () => {
  const goods = ['half', 'none', 'many', 'other'].map((id) => product({ id }));
  const stock: Record<string, number> = { half: 2.9, none: -3, many: 500 };
  // "other" is not among the products passed, so it keeps its 4.
  const counts = setCounts({ other: 4 }, goods.slice(0, 3), ({ id }) => stock[id]!);
  expect(counts).toEqual({ half: 2, none: 0, many: 100, other: 4 });
  const requests = labelRequests(counts, goods);
  expect(requests.map(({ copies }) => copies)).toEqual([2, 100, 4]);
  expect(labelsIn(requests)).toBe(106);
});
