/*
 * Checks the public catalog of a shop and the stock behind it. The first test fills a shop with
 * products and stock moves and looks at what visitors are told of each; the second feeds the
 * shared cases of the app to `private.stock_of`, so that app and database must reach the same
 * numbers.
 */
import cases from '../../lib/loja/stock.cases.json';

import { startBackend, type TestBackend } from './backend';
import { openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

test('the catalog shows what the shop sells, and whether there is any', async () => {
  const shop = await openBusiness(backend, {
    contact_phone: '(71) 99999-1234',
    vitrine: { catalog: true, catalog_hidden: ['hidden'], catalog_note: 'Até 18h' },
  });
  const product = { name: '', price: 5, active: true, updated_at: 1 };
  const goods = ['counted', 'hidden', 'neverEntered', 'returned', 'soldOut'];
  await shop.client
    .from('products')
    .insert([
      ...goods.map((id) => ({ ...product, id, name: id })),
      { ...product, id: 'free', price: 0 },
      { ...product, id: 'old', active: false },
    ])
    .throwOnError();
  // `neverEntered` (-3) and `returned` (-1 + 1 = 0) have only sales and returns, so nobody keeps
  // count of them and they stay in stock. `soldOut` had an entry, and 0.3 - 0.1 - 0.2 must be
  // nothing, though binary fractions would leave a tiny remainder.
  const moves = [
    ['counted', 'ajuste', 2],
    ['neverEntered', 'venda', -3],
    ['returned', 'venda', -1],
    ['returned', 'devolucao', 1],
    ['soldOut', 'entrada', 0.3],
    ['soldOut', 'venda', -0.1],
    ['soldOut', 'venda', -0.2],
  ];
  await shop.client
    .from('stock_moves')
    .insert(
      moves.map(([product_id, kind, qty], id) => ({ id: `${id}`, product_id, kind, qty, updated_at: 1 })),
    )
    .throwOnError();

  const catalog = await shop.ask('get_public_catalog');
  expect(catalog).toMatchObject({
    shop: 'Studio Ana',
    whatsapp: '(71) 99999-1234',
    note: 'Até 18h',
    city: null,
  });
  // `hidden`, `free` with its price of 0 and `old`, which is not active, are missing.
  expect(catalog?.products.map(({ id, in_stock }) => [id, in_stock])).toEqual([
    ['counted', true],
    ['neverEntered', true],
    ['returned', true],
    ['soldOut', false],
  ]);

  await shop.set({ vitrine: { catalog: false } });
  expect(await shop.ask('get_public_catalog')).toBeNull();
});

test('the stock in the backend is that of the app', async () => {
  const shop = await openBusiness(backend, {});
  // The id is made of the case and the moment, so two moves of one case need different moments.
  const rows = cases.flatMap(({ case: product_id, moves }) =>
    moves.map(([created_at, qty, counted = null]) => ({
      ...{ id: `${product_id} ${created_at}`, product_id, created_at, qty, counted, updated_at: 1 },
    })),
  );
  await shop.client
    .from('stock_moves')
    .insert(rows as never)
    .throwOnError();
  const sql = 'select product_id, qty::float from private.stock_of($1)';
  const found = await backend.db.query<{ product_id: string; qty: number }>(sql, [shop.id]);
  const stock = new Map(found.map(({ product_id, qty }) => [product_id, qty]));
  // Looked up by case, so the order in which the database returns its rows does not matter.
  expect(cases.map((one) => stock.get(one.case))).toEqual(cases.map((one) => one.stock));
});
