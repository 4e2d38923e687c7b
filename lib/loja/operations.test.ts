/*
 * Runs the shop operations on test phones that share one backend user, and checks what their
 * stores show afterwards. `phone` opens the stores on a device and puts the operations beside
 * them; `meet` syncs two phones and demands equal rows. The first test follows one working day
 * across to a second phone, and the second cuts the database off at successive points. Each entry
 * in `HISTORIES` then runs in three steps: a shared start that both phones have, changes made
 * apart, and a check after they meet again.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { newDevice, type TestDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';
import { today } from '@/lib/format/dates';

import { cashExpected } from './cash';
import { lojaOperations } from './operations';
import { CASH, MOVES, PRODUCTS, SALES, SUPPLIERS, TEAM } from './rows';
import { stockMap } from './stock';
import { item } from './testing/records';

let backend: TestBackend;
let user: TestUser;
// Starting the backend may take up to 60 seconds before the hook fails.
beforeAll(async () => {
  backend = await startBackend();
}, 60_000);
// A new user for each test keeps records apart: several checks expect a list with exactly one sale
// or team member in it.
beforeEach(async () => {
  user = await backend.newUser();
});
afterAll(() => backend.stop());

/** A phone on which the shop is open. */
async function phone(given?: TestDevice) {
  // Passing a device in opens the stores again on the same data, which is how the test of a closed
  // app looks at what was kept.
  const device = given ?? (await newDevice(backend, user));
  const stores = {
    products: await openDocuments(device, PRODUCTS),
    moves: await openDocuments(device, MOVES),
    sales: await openDocuments(device, SALES),
    cash: await openDocuments(device, CASH),
    team: await openDocuments(device, TEAM),
    suppliers: await openDocuments(device, SUPPLIERS),
  };
  return {
    ...stores,
    ...lojaOperations(stores),
    device,
    stock: () => Object.fromEntries(stockMap(stores.moves.current())),
    // Takes the first session, so it is only of use once a drawer has been opened.
    drawer: () => stores.cash.current()[0]!,
    async sync() {
      for (const store of Object.values(stores)) await store.sync();
    },
    shows: () => Object.values(stores).map((store) => store.rows()),
  };
}

type Phone = Awaited<ReturnType<typeof phone>>;

/** Each sends what it has and gets what the other one sent. */
async function meet(a: Phone, b: Phone) {
  // `a` needs a second turn, because its first sync ends before `b` has sent anything.
  for (const device of [a, b, a]) await device.sync();
  expect(b.shows()).toEqual(a.shows());
}

const shampoo = {
  id: 'shampoo',
  name: 'Xampu',
  unit: 'un',
  price: 10,
  cost: 5,
  minStock: 2,
  active: true,
} as const;

test('what one phone sells, counts and closes, the other one shows', async () => {
  const [a, b] = [await phone(), await phone()];
  const supplier = a.suppliers.save({ name: 'Atacado', phone: '(71) 3333-0000' });
  a.products.save({ ...shampoo, supplierId: supplier.id, barcode: '' });
  a.addStock('shampoo', 10, 'entrada');
  a.addStock('shampoo', 10, 'entrada', 7, 'Nota 12');
  a.addStock('shampoo', 3, 'perda');
  // An "ajuste" keeps its sign, while the "perda" above is typed as 3 and saved as -3.
  a.addStock('shampoo', -2, 'ajuste');
  const bia = { pctService: 40, servicePct: { Corte: 30 }, pctProduct: 10, active: true, online: true };
  const { id: memberId } = a.team.save({
    ...bia,
    name: 'Bia',
    payouts: { '2027-02': { amount: 9.5, at: 1 } },
  });
  const { id: sessionId } = a.openCash(100);
  // Only the shampoo leaves the stock; the service counts towards the total alone: 2 × 10 + 30 - 5
  // = 45, so 50 handed over gives 5 back.
  const items = [
    item({ productId: 'shampoo', qty: 2 }),
    item({ productId: 'servico:1', price: 30, cost: 0 }),
  ];
  const sale = a.sell({ items, discount: 5, method: 'dinheiro', received: 50, memberId });
  a.cashMove('sangria', 20, 'Banco');
  a.closeCash(124.5, 125);

  await meet(a, b);
  // The second purchase moved the average cost: (10 × 5 + 10 × 7) / 20 = 6. The first had no cost
  // and left it at 5.
  expect(b.products.current()).toMatchObject([
    { name: 'Xampu', cost: 6, barcode: '', photo: null, online: false },
  ]);
  // 10 + 10 - 3 - 2 from the shelf, less the 2 sold, leaves 13.
  expect(b.stock()).toEqual({ shampoo: 13 });
  expect(b.sales.current()).toMatchObject([
    { ...sale, number: 1, total: 45, change: 5, sessionId, date: today() },
  ]);
  expect(b.team.current()).toMatchObject([{ ...bia, payouts: { '2027-02': { amount: 9.5 } } }]);
  expect(b.drawer()).toMatchObject({
    opening: 100,
    counted: 124.5,
    expected: 125,
    moves: [{ note: 'Banco' }],
  });
  // 100 at the opening, plus the sale of 45, less the 20 taken out.
  expect(cashExpected(b.drawer(), b.sales.current())).toBe(125);
});

test('an app closed at any moment has kept a sale, or its cancelling, with the goods or not at all', async () => {
  const { device, ...shop } = await phone();
  shop.addStock('shampoo', 10, 'entrada');
  // `addStock` gives no promise to wait for, so the test awaits a query on the same database
  // before it goes on.
  await device.account.sql.all('select 1');
  const sold = new Set<number>();
  for (let statements = 0; statements < 20; statements++) {
    const { sales, sell, cancelSale, stock } = await phone(device);
    const standing = sales.current().filter(({ canceled }) => !canceled);
    // The sale here is of one unit, so stock and standing sales must always add up to 10. A sale
    // kept without its move, or a cancelling without its return, would break the sum.
    expect(stock()).toEqual({ shampoo: 10 - standing.length });
    sold.add(standing.length);

    // The limit grows by one each round, so that the cut falls at a different point of the write.
    device.file.killAfter(statements);
    // A round cancels the sale that was kept, or sells when there is none, so both operations meet
    // the cut and no second sale should ever stand.
    if (standing[0]) cancelSale(standing[0]);
    else sell({ items: [item({ productId: 'shampoo' })], discount: 0, method: 'pix' });
    await device.account.sql.all('select 1').catch(() => undefined);
    await device.restart();
  }
  // Guards against a loop that proves nothing: at least one sale must have been kept. A set holds
  // its values in the order they came, and the first round starts with no sale.
  expect([...sold]).toEqual([0, 1]);
});

/** What two phones do without knowing of each other, `a` first; and what both show in the end. */
const HISTORIES: Record<string, (a: Phone, b: Phone) => () => void> = {
  'both sell: both sales leave the stock'(a, b) {
    for (const device of [a, b])
      device.sell({ items: [item({ productId: 'shampoo' })], discount: 0, method: 'pix' });
    // The shared start leaves 10 - 2 = 8, and each phone sells one more.
    return () => expect(a.stock()).toEqual({ shampoo: 6 });
  },
  'both cancel the same sale: its goods come back once'(a, b) {
    for (const device of [a, b]) device.cancelSale(device.sales.current()[0]!);
    // Both phones give the returned line the same id, so the 2 units are added to 8 once; counted
    // twice, they would make 12.
    return () => expect(a.stock()).toEqual({ shampoo: 10 });
  },
  'one cancels a sale, the other marks it paid: it stays canceled'(a, b) {
    const sale = b.sales.current()[0]!;
    a.cancelSale(sale);
    // This saves the whole sale from the older copy, with `canceled` still false, and must not
    // undo the cancelling.
    b.sales.save({ ...sale, paid: true });
    return () => expect(a.sales.current()).toMatchObject([{ canceled: true }]);
  },
  'both move money in the drawer: no move is lost'(a, b) {
    a.cashMove('sangria', 30);
    b.cashMove('suprimento', 10);
    // 100 - 30 + 10. Each phone wrote its own full list of moves, so keeping just one list would
    // give 70 or 110.
    return () => expect(cashExpected(a.drawer(), [])).toBe(80);
  },
  'one closes the drawer, the other takes money out: it stays closed, with the move'(a, b) {
    a.closeCash(100, 100);
    b.cashMove('sangria', 30);
    return () => expect(a.drawer()).toMatchObject({ counted: 100, moves: [{ amount: 30 }] });
  },
  'the other opens a drawer too: whoever closes the last one is told of the first'(_, b) {
    b.openCash(50);
    return () => {
      // The first call closes the drawer opened with 50 and gives back the one still open; the
      // second closes that one and has nothing left to give.
      expect(b.closeCash(50, 50)).toMatchObject({ opening: 100 });
      expect(b.closeCash(100, 100)).toBeUndefined();
    };
  },
  'one pays a commission, the other changes the percentage: the payout stays'(a, b) {
    const bia = b.team.current()[0]!;
    a.team.save({ ...bia, payouts: { '2027-03': { amount: 50, at: 1 } } });
    // `b` saves its copy without the payout that `a` has just written, and the payout must still
    // survive.
    b.team.save({ ...bia, pctService: 45 });
    const payouts = { '2027-03': { amount: 50, at: 1 } };
    return () => expect(a.team.current()).toMatchObject([{ pctService: 45, payouts }]);
  },
};

test.each(Object.entries(HISTORIES))('%s', async (_name, history) => {
  const [a, b] = [await phone(), await phone()];
  a.products.save(shampoo);
  a.addStock('shampoo', 10, 'entrada');
  // Sold before the drawer is opened, so this sale belongs to no session.
  a.sell({ items: [item({ productId: 'shampoo', qty: 2 })], discount: 0, method: 'fiado' });
  a.openCash(100);
  a.team.save({
    name: 'Bia',
    pctService: 40,
    servicePct: {},
    pctProduct: 0,
    active: true,
    online: false,
    payouts: {},
  });
  await meet(a, b);

  // The history acts at once but only returns its check, which has to wait until the phones have
  // met.
  const inTheEnd = history(a, b);
  await meet(a, b);
  inTheEnd();
});
