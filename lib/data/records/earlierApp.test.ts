/*
 * Puts one device's database into a shape where changes to clients and visits wait as rows of
 * `pending`, restarts it and syncs it with a running backend. A second device of the same user
 * then shows what arrived. The tables are swapped before the restart, so the reopened account has
 * to carry the waiting changes over.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';
import { newDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';
import { readRecord } from '@/lib/data/testing/records';
import { EXPENSES } from '@/lib/negocio/rows';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()), 60_000);
afterAll(() => backend.stop());

/** The tables of a phone as they were when each change of a client or a visit waited by itself. */
const TABLES = `
  drop table unsent;
  create table unsent (store text, id text, at integer, state text, primary key (store, id)) without rowid;
  create table pending (seq integer primary key autoincrement, tbl text, op text, key text, data text, at integer, before text);
  delete from meta where key = 'layout';`;

test('what waited when the app was last opened before this version still arrives', async () => {
  const user = await backend.newUser();
  const [old, other] = [await newDevice(backend, user), await newDevice(backend, user)];
  const visit = { clientId: 'ana', date: '2027-03-01', time: '10:00', service: 'Corte', value: 50 };
  const open = { status: 'Agendado', payment: 'Pendente' } as const;
  await old.saveClient({ id: 'ana', name: 'Ana', phone: '' });
  await old.saveAppointment({ ...visit, ...open, id: 'gone' });
  // In turn: the first device sends ana and the visit, then the second receives them. Without
  // this, the second would have no visit to lose later.
  for (const device of [old, other]) await device.sync();
  // The first device hasn't received this birthday when it writes its notes, so ana is changed on
  // both sides and must end up with both fields.
  await other.saveClient({ id: 'ana', birthday: '05-12' });
  await other.sync();

  // As that app would have left them.
  await old.saveClient({ id: 'ana', notes: 'Alergia' });
  await old.saveAppointment({ ...visit, ...open, id: 'new' });
  await old.deleteAppointment('gone');
  const { sql } = old.account;
  const now = Date.now() + 1000;
  // Ana stands here twice, 9 ms apart, so four rows name three records: ana, new and gone.
  await sql.exec(`${TABLES}
    insert into pending (tbl, op, key, data, at, before) values
      ('clients', 'put', 'ana', '{}', ${now - 9}, '{"intake":null}'), ('clients', 'put', 'ana', '{}', ${now}, '{"intake":null}'),
      ('appointments', 'put', 'new', '{}', ${now}, null), ('appointments', 'delete', 'gone', null, ${now}, null);
    insert into documents (store, id, place, updated_at, data) values ('expenses', 'gel', 1, ${now},
      '{"id":"gel","date":"2027-03-01","value":10,"category":"Outros","description":"Gel","createdAt":1,"updatedAt":${now}}');
    insert into unsent values ('expenses', 'gel', ${now}, '{"at":${now},"base":-1,"sent":[${now}]}')`);

  await old.restart();
  await openDocuments(old, EXPENSES);
  expect(await old.sync()).toMatchObject({ ok: true, pushed: 3 });
  // Opened before the sync and read after it, so the expense must come in through that sync.
  const expenses = await openDocuments(other, EXPENSES);
  await other.sync();
  expect(await readRecord(other.store, 'clients', 'ana')).toMatchObject({
    notes: 'Alergia',
    birthday: '05-12',
  });
  expect((await other.store.loadAll()).appointments.map(({ id }) => id)).toEqual(['new']);
  expect(expenses.current()).toMatchObject([{ description: 'Gel' }]);
});
