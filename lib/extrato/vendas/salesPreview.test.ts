/*
 * Checks how the rows of a card machine's report are marked against what the shop holds: imported
 * before, like something typed, or new. The rows are built by hand or parsed from short reports
 * and go through salesLines, which is given typed sales, visits and earlier imports to compare
 * with; broughtBy then picks what would be written. The tests share two small builders and three
 * report texts, and no state.
 */
import type { Sale } from '@/lib/loja/records';
import { item } from '@/lib/loja/testing/records';
import type { FinTransaction } from '@/lib/pessoal/records';
import { entry } from '@/lib/pessoal/testing/records';

import type { SalesRow } from '../records';
import { cardSale, visit } from '../testing/records';

import { parseSalesFile } from './parseSalesFile';
import { broughtBy, salesLines } from './salesPreview';

const row = (key: string, gross = 50): SalesRow => ({
  ...{ key, gross, fee: 0, net: gross, date: '2026-01-10', payoutDate: '2026-01-11' },
  ...{ method: 'debito', methodLabel: 'Débito', installments: 1 },
});
const sale = (total: number, more: Partial<Sale> = {}) =>
  ({ date: '2026-01-10', total, items: [], ...more }) as Partial<Sale> as Sale;

test('a sale that is known stays out; one like a typed sale comes in only where the shop gets no second one', () => {
  const rows = [row('known'), row('a'), row('b'), row('c', 30)];
  // Only the first of these can match a row: cancelled sales and those of the machine itself bring
  // no charge. The row of 30 is left to the visit below.
  const sales = [
    sale(50),
    sale(30, { canceled: true }),
    sale(30, { items: [item({ productId: 'maquininha:stone' })] }),
  ];
  const marks = (asSales?: boolean, byHand: [string, boolean][] = [], read = rows) =>
    salesLines(read, {
      cardSales: [cardSale({ key: 'known' })],
      provider: 'stone',
      sales,
      appointments: [visit({ value: 30, payment: 'Pago', date: '2026-01-10' })],
      asSales,
      marks: new Map(byHand),
    }).map(({ dup, include }) => [dup, include]);
  // The one typed 50 is used up by `a`, the first in order, so `b` is new. `known` is kept out of
  // the matching beforehand, or it would take that charge.
  expect(marks(true)).toEqual([
    ['repetida', false],
    ['parecida', false],
    [null, true],
    // A visit that was paid by card.
    ['parecida', false],
  ]);
  expect(marks(false)[1]).toEqual(['parecida', true]);
  expect(marks(false, [['a', false]])[1]).toEqual(['parecida', false]);
  // Who has typed all of them is asked nothing.
  expect(marks()[1]).toEqual(['parecida', false]);
  // With `b` gone no row is new, so bringsSales is false and the similar row comes in.
  expect(marks(undefined, [], [row('known'), row('a')])[1]).toEqual(['parecida', true]);
});

test('of a sale that was typed, the fee and the payout come in; one that was imported stays out', () => {
  const lines = salesLines([row('known'), row('a'), row('c', 30)], {
    ...{ cardSales: [cardSale({ key: 'known' })], provider: 'stone', sales: [sale(50)], appointments: [] },
    marks: new Map(),
  });
  expect(broughtBy(lines, true).map(({ key, isTyped }) => [key, isTyped])).toEqual([
    ['a', true],
    ['c', false],
  ]);
  // `include` was settled in salesLines, where `c` was new and the rows were to become sales.
  // Passing false here does not bring `a` back; it only drops it as a typed one.
  expect(broughtBy(lines, false).map(({ key }) => key)).toEqual(['c']);
});

// The part may have been charged from the sale on the 5th until it was noted: the 10th lies within
// 5 to 12, but not within 5 to 9.
test.each([
  ['noted days later', '2026-01-12', 'parecida'],
  ['noted before', '2026-01-09', null],
])('a sale on credit that was charged by card, %s', (_when, on, dup) => {
  const paid = sale(50, {
    date: '2026-01-05',
    method: 'fiado',
    paid: true,
    parts: [{ id: 'resto', on, amount: 50 }],
  });
  const known = { cardSales: [], provider: 'stone', appointments: [], asSales: true, marks: new Map() };
  expect(salesLines([row('a')], { ...known, sales: [paid] })[0]!.dup).toBe(dup);
});

// Single amounts are matched for all rows before sums are tried. In the second case 50 and 45 go
// to their own rows, so nothing is left to make 95. In the third, 50 + 30 is 80, but of two
// clients.
test.each([
  ['haircut and shampoo in one charge', [row('a', 95)], ['parecida']],
  ['each by its own charge', [row('a', 95), row('b'), row('c', 45)], [null, 'parecida', 'parecida']],
  ['of two clients: a new sale', [row('a', 80)], [null]],
])('%s', (_what, rows, dups) => {
  const known = {
    ...{ cardSales: [], provider: 'stone', asSales: true, marks: new Map() },
    appointments: [
      visit({ clientId: 'ana', value: 50, payment: 'Pago', date: '2026-01-10' }),
      visit({ clientId: 'bia', value: 30, payment: 'Pago', date: '2026-01-10' }),
    ],
    sales: [sale(45, { clientId: 'ana', method: 'credito', paid: true })],
  };
  expect(salesLines(rows, known).map(({ dup }) => dup)).toEqual(dups);
});

test('at one price for all, who has paid by Pix was not charged by card', () => {
  const visits = ['Pago', 'Pendente'].map((payment, place) =>
    visit({ ...{ id: `${place}`, value: 50, date: '2026-01-10' }, payment: payment as 'Pago' }),
  );
  const known = { cardSales: [], provider: 'stone', sales: [], appointments: visits, marks: new Map() };
  const paidBy = (txs: FinTransaction[]) => salesLines([row('a')], { ...known, txs })[0]!.visitId;
  // Without a Pix line both visits are as high as the row, so which one it paid stays open. The
  // line for `appt:0` takes that visit's charge away, and the pending visit `1` is the only one
  // left.
  expect([paidBy([]), paidBy([entry({ amount: 50, matchRef: 'appt:0' })])]).toEqual([undefined, '1']);
});

test('what was exchanged was charged when the first was sold', () => {
  const first = sale(50, { date: '2026-01-10', method: 'credito', canceled: true, updatedAt: 1000 });
  const other = { date: '2026-01-25', method: 'credito', paid: true } as const;
  const known = { cardSales: [], provider: 'stone', appointments: [], marks: new Map() };
  // The row is of the 10th and the second sale of the 25th, so they meet only if the charge
  // reaches back to the first sale. It does when the second is created at 2000, soon after the
  // change at 1000, but not at 86,400,000.
  const dupOf = (createdAt: number) =>
    salesLines([row('a')], { ...known, sales: [first, sale(50, { ...other, createdAt })] })[0]!.dup;
  expect([dupOf(2000), dupOf(86_400_000)]).toEqual(['parecida', null]);
});

const SALES = `DATA DA VENDA;STONE ID;N DE PARCELAS;VALOR BRUTO;VALOR LIQUIDO
10/01/2026;77;2;100,00;95,00
10/01/2026;78;1;50,00;48,00`;
const PAYMENTS = `DATA DA VENDA;DATA DE VENCIMENTO;STONE ID;QTD DE PARCELAS;Nº DA PARCELA;VALOR BRUTO;VALOR LIQUIDO
10/01/2026;09/02/2026;77;2;1;50,00;47,50
10/01/2026;11/01/2026;78;1;1;50,00;48,00`;
const NEXT_PAYMENT = `${PAYMENTS.split('\n')[0]}\n10/01/2026;11/03/2026;77;2;2;50,00;47,50`;

test('a sale that was imported as of another provider is still known', () => {
  const own = { ...row('venda:new'), extId: '77' };
  const dupOf = (fields: object) =>
    salesLines([own], {
      cardSales: [cardSale({ ...own, key: 'venda:old', provider: 'mercadopago', ...fields })],
      ...{ provider: 'pagbank', sales: [], appointments: [], asSales: true, marks: new Map() },
    })[0]!.dup;
  // The keys differ and so do the providers, so code, day and gross must all agree; a gross of 60
  // or another day makes the row new.
  expect([dupOf({}), dupOf({ gross: 60 }), dupOf({ date: '2026-01-09' })]).toEqual(['repetida', null, null]);
});

// A whole sale covers its instalments, and an instalment shows that the whole is known, but one
// instalment says nothing of the next.
test.each([
  ['sales, then what was paid', SALES, PAYMENTS, ['repetida', 'repetida']],
  ['what was paid, then sales', PAYMENTS, SALES, ['repetida', 'repetida']],
  ['the next instalment', PAYMENTS, NEXT_PAYMENT, [null]],
])("no sale is earned twice by a machine's two reports: %s", (_what, first, second, dups) => {
  const read = (text: string) => parseSalesFile(new TextEncoder().encode(text), 'stone.csv').rows;
  const cardSales = read(first).map((row) => cardSale({ ...row, method: row.methodLabel, id: row.key }));
  const known = {
    cardSales,
    provider: 'stone',
    sales: [],
    appointments: [],
    asSales: true,
    marks: new Map(),
  };
  expect(salesLines(read(second), known).map(({ dup }) => dup)).toEqual(dups);
});
