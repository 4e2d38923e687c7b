/*
 * Saves records on one phone and reads them on another, through a real test backend, to show that
 * no field is lost and that changes made offline are merged. One backend serves all tests, and
 * each test gets a new user, so that records of one never show up in another. Phones exchange
 * nothing until `sync` is called, so the order of those calls is what each test plays out.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import type { Draft } from '@/lib/data/documents/documentOperations';
import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { saveLive } from '@/lib/data/documents/single';
import type { Stamped } from '@/lib/data/records';
import { newDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';

import { ACCOUNTS, BILLS, BUDGETS, CARDS, GOALS, SETTINGS, TXS } from './rows';
import { DEFAULT_SETTINGS, liveSettings } from './settings';
import { bill, card, deposits, entry, goal } from './testing/records';

let backend: TestBackend;
let user: TestUser;
beforeAll(async () => {
  // Starting the backend may take longer than a test is usually given, hence the limit of a
  // minute.
  backend = await startBackend();
}, 60_000);
beforeEach(async () => {
  user = await backend.newUser();
});
afterAll(() => backend.stop());

/** A phone with the records of one kind. */
const phone = async <T extends Stamped>(kind: DocumentKind<T>) =>
  openDocuments(await newDevice(backend, user), kind);

const account = {
  ...{ name: 'Banco', kind: 'poupanca', color: '#123456', archived: true },
  ...{ opening: -10.55, knownOn: '2027-03-05' },
};
/**
 * Filled in for the sake of the round trip, not as a plausible entry: an expense would not have
 * `toAccountId`.
 */
const links = {
  accountId: 'a',
  toAccountId: 'b',
  cardId: 'c',
  billId: 'd',
  category: 'Lazer',
  scope: 'negocio',
} as const;
const imported = { importId: 'e', installment: '2/10', note: 'f', matchRef: 'sale:g', batchId: 'h' };
const shared = {
  autoPay: true,
  barcode: '123',
  paidBarcode: '122',
  split: [{ name: 'Bia', share: 60.5 }],
  notifiedFor: '2027-03-10',
};

// A record should fill its optional fields here, since a field that is missing from its list in
// `rows` shows only if it had a value to lose.
test.each<[string, object, object]>([
  ['an account', ACCOUNTS, account],
  ['a card', CARDS, card({ accountId: 'a' })],
  ['an entry', TXS, entry({ ...links, ...imported, amount: 49.99 })],
  ['a bill', BILLS, bill({ ...shared, accountId: 'a', category: 'Lazer', scope: 'negocio' })],
  ['a budget', BUDGETS, { category: 'Lazer', amount: 90.5 }],
  ['a goal', GOALS, goal({ deadline: '2027-12-31', deposits: deposits(0.1), done: true, scope: 'negocio' })],
  ['the settings', SETTINGS, { ...DEFAULT_SETTINGS, meiEnabled: false, dasValue: 80.9 }],
])('%s shows on the second phone as it was saved on the first', async (_name, anyKind, record) => {
  const kind = anyKind as DocumentKind<Stamped>;
  const [a, b] = [await phone(kind), await phone(kind)];
  const saved = a.save(record as Draft<Stamped>);
  // The first phone has to send before the second asks, or the second would find nothing.
  await a.sync();
  await b.sync();
  expect(b.current()).toEqual([saved]);
});

test('money put into a goal on two phones that were offline counts twice', async () => {
  const [a, b] = [await phone(GOALS), await phone(GOALS)];
  const [first, second, third] = deposits(500, 250, 150);
  a.save(goal({ deposits: [first!] }));
  await a.sync();
  await b.sync();
  // Neither phone has synced since both held only the first deposit, so each list lacks what the
  // other added.
  a.update('g', { deposits: [first!, second!] });
  b.update('g', { deposits: [first!, third!], name: 'Viagem' });
  // The first phone goes twice: the second sends its own change only after the first has sent, so
  // the first must come back for it.
  for (const device of [a, b, a]) await device.sync();
  expect(a.current()).toMatchObject([{ name: 'Viagem', deposits: [first, second, third] }]);
  expect(b.current()).toEqual(a.current());
});

// Each phone creates its settings from the defaults, so the untouched defaults of one must not
// overwrite what was typed on the other.
test('settings typed on two phones before either had any are all kept', async () => {
  const [a, b] = [await phone(SETTINGS), await phone(SETTINGS)];
  saveLive(a, DEFAULT_SETTINGS, { prolaborePct: 35 });
  saveLive(b, DEFAULT_SETTINGS, { dasDay: 12 });
  for (const device of [a, b, a]) await device.sync();
  for (const { current } of [a, b])
    expect(liveSettings(current())).toMatchObject({ prolaborePct: 35, dasDay: 12 });
});
