/*
 * Runs whole syncs of one or two test phones against a test backend and checks that each learns
 * what it does not know yet, at the lowest cost. `phone` wraps a device with its products and
 * counts the requests and written rows of a sync. The tests then disturb the bookkeeping of stamps
 * and sums: late rows, a death in the middle of a sync, a server clock set back, a backend that
 * lost data. They share one backend, and a new user for each test keeps their rows apart.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { PRODUCTS } from '@/lib/loja/rows';

import { letPass, newDevice, type TestDevice } from '../testing/devices';
import { openDocuments } from '../testing/documents';

let backend: TestBackend;
let user: TestUser;
beforeAll(async () => void (backend = await startBackend()), 60_000);
beforeEach(async () => void (user = await backend.newUser()));
afterAll(() => backend.stop());

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const shampoo = { name: 'Xampu', unit: 'un', price: 10, cost: 5, minStock: 0, active: true } as const;
const visit = { clientId: 'ana', date: '2027-03-01', time: '10:00', service: 'Corte', value: 50 };
const OPEN = { status: 'Agendado', payment: 'Pendente' } as const;

/** A phone with its records and a shop. */
async function phone(given?: TestDevice) {
  const device = given ?? (await newDevice(backend, user));
  const products = await openDocuments(device, PRODUCTS);
  return {
    device,
    products,
    /** What a sync costs: requests, and rows written on the phone. */
    async sync() {
      device.network.left = 1000;
      // `total_changes()` counts all rows written since the connection opened, so only the
      // difference says anything about one sync.
      const written = async () =>
        (await device.account.sql.all<{ rows: number }>('select total_changes() as rows'))[0]!.rows;
      const before = await written();
      expect(await device.sync()).toMatchObject({ ok: true });
      return { requests: 1000 - device.network.left, rows: (await written()) - before };
    },
    names: () => products.current().map(({ name }) => name),
    visits: async () => (await device.store.loadAll()).appointments.length,
  };
}

const NOTHING = { requests: 1, rows: 0 };

test('a sync without news is one request and writes nothing, also after own changes and a start of the app', async () => {
  const [a, b] = [await phone(), await phone()];
  // The first sync still writes: it notes in the marks when the tables were first compared.
  await a.sync();
  expect(await a.sync()).toEqual(NOTHING);
  a.products.save(shampoo);
  await a.device.saveAppointment({ ...visit, ...OPEN });
  await a.sync();
  expect(await a.sync()).toEqual(NOTHING);

  await b.sync();
  expect([b.names(), await b.visits()]).toEqual([['Xampu'], 1]);
  // After a start only the sum of the recent stamps is known, not the stamps themselves. The sum
  // alone must be enough to see that nothing is new.
  await b.device.restart();
  const again = await phone(b.device);
  expect(await again.sync()).toEqual(NOTHING);
  // More than the 15 minutes in which rows may appear late, so `since` moves up to the newest
  // stamp and the sum falls to 0. Saving that is a write, which is why one sync goes uncounted
  // first.
  await letPass(backend, [a.device, b.device], 20 * MINUTE);
  for (const device of [a, again]) await device.sync();
  for (const device of [a, again]) expect(await device.sync()).toEqual(NOTHING);
});

test('what appears later than a row stamped after it still arrives', async () => {
  const [a, b] = [await phone(), await phone()];
  a.products.save(shampoo);
  await a.sync();
  await b.sync();
  // As if its transaction had taken a minute.
  await backend.db.exec(`do $$ begin
    set local session_replication_role = replica;
    insert into public.products (user_id, id, name, updated_at, synced_at)
      select user_id, 'late', 'Creme', 1, synced_at - 60000 from public.products where user_id = '${user.id}';
  end $$`);
  // Phone b has already read past the late row's stamp, so reading on finds nothing. The differing
  // sum makes it read the last 15 minutes once more.
  await b.sync();
  expect(b.names().sort()).toEqual(['Creme', 'Xampu']);
  expect(await b.sync()).toEqual(NOTHING);
});

test('a phone that dies at any write of a sync is told again of what it had not kept', async () => {
  const a = await phone();
  let b = await phone();
  // Each round lets one more write through before the phone dies, until a sync gets to its end and
  // `isDead` turns false.
  for (let [writes, isDead] = [0, true]; isDead; writes += 1) {
    const [bottle] = a.products.saveMany([shampoo, { ...shampoo, name: 'Creme' }]);
    const booked = await a.device.saveAppointment({ ...visit, ...OPEN });
    for (const each of [a, b]) await each.sync();
    a.products.remove(bottle!.id);
    await a.device.deleteAppointment(booked.id);
    await a.sync();
    b.device.file.killAfter(writes);
    isDead = !(await b.device.sync()).ok;
    await b.device.restart();
    b = await phone(b.device);
    await b.sync();
    expect([writes, b.names(), await b.visits()]).toEqual([writes, a.names(), 0]);
  }
});

test('after a server whose clock was half a day ahead is set right, phones see what others add and change', async () => {
  const [a, b] = [await phone(), await phone()];
  const both = async () => {
    for (const { sync } of [a, b]) await sync();
  };
  const { clockOfPostgres } = globalThis as unknown as { clockOfPostgres: typeof Date };
  const clock = jest.spyOn(clockOfPostgres, 'now').mockImplementation(() => Date.now() + 12 * HOUR);
  a.products.saveMany(['1', '2'].map((id) => ({ ...shampoo, id })));
  await both();
  // Both phones now count as known everything until about 11 h 45 min ahead of the true time: 12
  // hours less the 15 minutes for late rows. What is stamped below that would not count as news.
  clock.mockRestore();
  a.products.save({ ...shampoo, name: 'Creme' });
  a.products.update('1', { name: 'Óleo' });
  await both();
  expect(b.names().sort()).toEqual(['Creme', 'Xampu', 'Óleo']);
});

test('everything returns: a backend restored from an older copy, or emptied, gets back what the phones have', async () => {
  const [a, b] = [await phone(), await phone()];
  const table = (name: string, columns: string) =>
    backend.db.query(
      `select id, updated_at, ${columns} from public.${name} where user_id = $1::uuid and not deleted order by id`,
      [user.id],
    );
  const all = async () => [
    await table('appointments', 'value, confirm_token, rating'),
    await table('products', 'name'),
  ];
  const both = async () => {
    for (const device of [a, b, a, b]) await device.sync();
  };
  a.products.saveMany(['1', '2', '3'].map((id) => ({ ...shampoo, id })));
  const visits = [];
  for (let i = 0; i < 3; i += 1) visits.push(await a.device.saveAppointment({ ...visit, ...OPEN }));
  await both();
  await backend.db.exec(`create schema copy;
    create table copy.products as select * from public.products where user_id = '${user.id}';
    create table copy.appointments as select * from public.appointments where user_id = '${user.id}'`);

  a.products.update('1', { name: 'Creme' });
  a.products.remove('2');
  b.products.save({ ...shampoo, id: '4' });
  await a.device.updateAppointment(visits[0]!.id, { value: 60 });
  await a.device.deleteAppointment(visits[1]!.id);
  // Written on the server alone: after the loss it can come back only from a phone that has read
  // it.
  await backend.db.query('update public.appointments set rating = 5 where id = $1', [visits[2]!.id]);
  await b.device.saveAppointment({ ...visit, ...OPEN });
  await both();
  const newest = await all();

  const copies =
    'insert into public.products select * from copy.products; insert into public.appointments select * from copy.appointments;';
  const startAgain = async (copy: string) => {
    // As a replica the session fires no ordinary triggers, so the rows return with their old times
    // and stamps.
    await backend.db.exec(`do $$ begin
      set local session_replication_role = replica;
      delete from public.products; delete from public.appointments; ${copy}
    end $$`);
    await letPass(backend, [a.device, b.device], 13 * HOUR);
  };
  for (const copy of ['', copies]) {
    await startAgain(copy);
    await both();
    // One sync notices that 12 hours have passed and only the next one sends the totals, so
    // finding the loss and sending the rows again takes several.
    await both();
    expect(await all()).toEqual(newest);
    // Of products 1 to 4 the second was removed, and of four visits one was deleted: three each,
    // though the older copy still has the removed ones.
    expect([a.names(), await a.visits()]).toEqual([['Xampu', 'Creme', 'Xampu'], 3]);
    expect([b.names().sort(), await b.visits()]).toEqual([['Creme', 'Xampu', 'Xampu'], 3]);
  }

  // What waited on a phone at that time arrives, too.
  a.products.update('1', { name: 'Óleo' });
  await a.device.updateAppointment(visits[0]!.id, { value: 70 });
  await startAgain(copies);
  await both();
  await both();
  expect(b.names().sort()).toEqual(['Xampu', 'Xampu', 'Óleo']);
  expect((await b.device.store.loadAll()).appointments.map(({ value }) => value)).toContain(70);
});
