/*
 * Runs whole syncs of test devices against a started backend and compares what the ends hold
 * afterwards. For conflicts, newWorld makes two devices of one user that know the same visit and
 * share a clock moved by hand. A history in words is cut into steps by live, and take turns each
 * step into an edit, a sync, a disturbance or an answer of the client. Closing syncs then let both
 * devices settle before they are read. The backend is shared by all the tests, so those that count
 * what is pulled take a user of their own.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { applyReschedule } from '@/lib/agenda/atendimento/reschedule';
import { uid } from '@/lib/data/ids';
import { same } from '@/lib/data/same';
import type { Reader } from '@/lib/data/sync/news';
import { pullPages } from '@/lib/data/sync/pullPages';
import { syncRecords } from '@/lib/data/sync/syncRecords';
import { countUnsent } from '@/lib/data/sync/unsentSql';
import { letPass, newDevice, type TestDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';
import { readRecord } from '@/lib/data/testing/records';
import { PRODUCTS } from '@/lib/loja/rows';
import { product } from '@/lib/loja/testing/records';
import { DeviceError } from '@/native/sqlQueue';

import type { Undo } from './operations';
import { KINDS } from './rows';
import { overruledText } from './saidOfVisit';
import { shelfOf } from './shelf';

import type { Appointment } from './';

/**
 * The worlds share this user too, so their devices also receive the visits of earlier cases; each
 * case therefore looks up its own visit by id.
 */
let backend: TestBackend;
let user: TestUser;
beforeAll(async () => {
  backend = await startBackend();
  user = await backend.newUser();
}, 60_000);
afterAll(() => backend.stop());

const DAY = 86_400_000;
/**
 * The histories start from these values: an end with value 50 means that the price is the first
 * one again.
 */
const visit = { clientId: 'ana', date: '2027-03-01', time: '10:00', service: 'Corte', value: 50 };
/**
 * An arrival on the first day of the visit. It must outlive a move to another hour of that day,
 * but not a move to another day.
 */
const COME = '2027-03-01T13:00:00.000Z';
const OPEN = { status: 'Agendado', payment: 'Pendente' } as const;

/**
 * What happens, in order, to one appointment that the devices A and B know; steps joined by "+" come in the same
 * millisecond. Then both sync until nothing moves, and both must show the fields on the right, or no appointment.
 */
const HISTORIES: [name: string, history: string, end: Partial<Appointment> | null][] = [
  ['the later edit wins, whoever sends first', 'A price 1, B price 2, B syncs, A syncs', { value: 2 }],
  [
    'the note stays, the card paid',
    'A pays by card, B note x, B syncs, A syncs',
    { payment: 'Pago', giftCardId: 'card', giftAmount: 50, clientNote: 'x' },
  ],
  [
    'another service keeps its price, whoever corrects that of the old one',
    'A service Coloração 180, B price 55, B syncs, A syncs',
    { service: 'Coloração', value: 180 },
  ],
  ['"Recebi" stays', 'A receives, B time 11:00, B syncs', { payment: 'Pago', time: '11:00' }],
  ['the cancellation stays', 'client cancels, A status Confirmado', { status: 'Cancelado' }],
  [
    'late by a slow line: sent 20 minutes after the edit, while others pulled',
    'A price 1, 20 minutes pass, B syncs, A syncs, 20 minutes pass',
    { value: 1 },
  ],
  ['two edits in one millisecond', 'A price 1 + B price 2, A syncs, B syncs', {}],
  [
    'a note made offline, then the client answers',
    'A note x, client confirms',
    { clientNote: 'x', status: 'Confirmado', clientResponse: 'confirmado' },
  ],
  [
    'the client answers, then a note by a device that has not seen it',
    'client confirms, A note x, A syncs',
    { clientNote: 'x', status: 'Confirmado' },
  ],
  [
    'my edit after a wrong clock: a record from a day ahead',
    'A clock +1 day, A price 1, A syncs, B syncs, client confirms, client cancels, B price 2',
    { value: 2, status: 'Cancelado' },
  ],
  ['deleted, then the clock is set back', 'A deletes, A syncs, A clock -1 day, A undoes', { value: 50 }],
  [
    'deleted stays deleted: the clock is set back before it is sent, edited elsewhere before',
    'B price 2, A deletes, A clock -1 day, A restarts, B syncs, A syncs',
    null,
  ],
  ['deleted offline, edited later elsewhere', 'A deletes, B price 2, B syncs, A syncs', { value: 2 }],
  ['edited offline, deleted later elsewhere', 'A price 1, B deletes, B syncs, A syncs', null],
  [
    'a refused edit, then one elsewhere',
    'A date 2027-02-31, A syncs, B price 2, B syncs',
    { value: 2, date: visit.date },
  ],
  [
    'a status here, a note there, a price here',
    'A status Realizado, B note x, B syncs, A price 3, A syncs',
    { status: 'Realizado', value: 3 },
  ],
  [
    'the reply to a status is lost, then an answer and a note',
    'A status Confirmado, A loses the reply, client cancels, A note x',
    { status: 'Cancelado', clientNote: 'x' },
  ],
  [
    'changed, answered, undone',
    'A status Realizado, A syncs, client writes, A syncs, A undoes',
    { status: 'Agendado', clientMessage: 'Oi' },
  ],
  [
    'deleted, edited later elsewhere, undone',
    'A deletes, A syncs, B price 2, B syncs, A syncs, A undoes',
    { value: 2 },
  ],
  [
    'restored from a backup, then the clock is set back',
    'A restores, A clock -1 day, A restarts, A price 2',
    { value: 2 },
  ],
  ['deleted, answered, undone', 'A deletes, A syncs, client writes, A undoes', { clientMessage: 'Oi' }],
];

test.each(HISTORIES)('%s', async (_name, history, end) => {
  const { A, B, id, live } = await newWorld();
  await live(history);

  const [onA, onB] = [await read(A, id), await read(B, id)];
  // Agreement is checked first and for every case. Where the end is {}, as for two edits in one
  // millisecond, either may win as long as both devices show the same one.
  expect(onA).toEqual(onB);
  if (end) expect(onA).toMatchObject(end);
  else expect(onA).toBeUndefined();
  // A device that kept something waiting would send it again at the next sync, so settling
  // includes having nothing left to send.
  expect([await countUnsent(A.account.sql), await countUnsent(B.account.sql)]).toEqual([0, 0]);
});

/** What A does to a visit while B, or its client by the link, says something of the time that it had. */
test.each<[name: string, one: string, other: string, end: Partial<Appointment>, told?: string]>([
  [
    "tomorrow's visit isn't missed",
    'A moves 2027-03-02',
    'B status No-show',
    { date: '2027-03-02', status: 'Agendado' },
    'Ficou assim: 02/03 às 10:00, Agendado.',
  ],
  [
    "nor is this afternoon's",
    'A moves 17:00',
    'B status No-show',
    { time: '17:00', status: 'Agendado' },
    'Ficou assim: 01/03 às 17:00, Agendado.',
  ],
  [
    'done is done, today',
    'A moves 2027-03-02',
    'B finishes',
    { date: '2027-03-01', status: 'Realizado', payment: 'Pago' },
    'Ficou assim: 01/03 às 10:00, Concluído.',
  ],
  ['not done tomorrow', 'A moves 2027-02-28', 'B finishes', { date: '2027-02-28', status: 'Realizado' }],
  [
    "Friday isn't confirmed",
    'A moves 2027-03-02',
    'client confirms',
    { date: '2027-03-02', status: 'Agendado', clientResponse: null },
    'Ficou assim: 02/03 às 10:00, Agendado.',
  ],
  [
    'nobody has come for tomorrow',
    'A moves 2027-03-02',
    'B arrives',
    { date: '2027-03-02', checkedInAt: null },
    'Ficou assim: 02/03 às 10:00, Agendado.',
  ],
  ['who came for ten is there at eleven', 'A moves 11:00', 'B arrives', { time: '11:00', checkedInAt: COME }],
  [
    'who asks for another time has not confirmed this one',
    'A status Confirmado',
    'client asks',
    { status: 'Agendado', clientResponse: 'remarcar' },
    'Ficou assim: 01/03 às 10:00, cliente pediu para remarcar.',
  ],
  [
    'who was there has not cancelled',
    'A finishes',
    'client cancels',
    { status: 'Realizado', clientResponse: null },
    'Ficou assim: 01/03 às 10:00, Concluído.',
  ],
  [
    'who took the hour has not cancelled it',
    'A gives caio',
    'client cancels',
    { clientId: 'caio', status: 'Agendado', clientResponse: null },
  ],
  ['whatever another phone says', 'A finishes', 'B status Cancelado', { status: 'Realizado' }],
])('%s: %s, %s', async (_name, one, other, end, text = '') => {
  // The same two events in three orders: either may come first, and either device may sync first.
  // The end must not depend on it, since the joining device sees the two sides as mine and theirs
  // the other way round.
  for (const steps of [
    `${one}, ${other}, A syncs`,
    `${other}, ${one}, A syncs`,
    `${other}, ${one}, B syncs`,
  ]) {
    const { A, B, id, live } = await newWorld();
    const told: string[] = [];
    // Both devices write into one list, so that one entry means one message between them and not
    // one on each.
    A.onOverruled = B.onOverruled = (joined) => void told.push(overruledText(joined));
    await live(steps);
    const [onA, onB] = [await read(A, id), await read(B, id)];
    expect(same(onA, onB)).toBe(true);
    // Keeps the expected fields that differ, so that a failure names them instead of printing two
    // whole visits.
    expect(
      Object.entries(end).filter(([name, value]) => !same(value, onA?.[name as keyof Appointment])),
    ).toEqual([]);
    // Exactly one message is expected where a text is given; the rows without one leave open
    // whether anybody is told.
    if (text) expect(told).toEqual([expect.stringContaining(text)]);
  }
});

// Take Confirmado: A says it of 10:00 while B moves the still cancelled visit to 17:00. The time
// of B stands, and B's own status is Cancelado, so neither status fits the new time and the visit
// is open again as Agendado. Realizado is kept because a visit that was done stays done.
test.each([
  ['Agendado', 'Agendado'],
  ['Confirmado', 'Agendado'],
  ['No-show', 'Agendado'],
  ['Realizado', 'Realizado'],
])('a cancelled visit that A reopens as %s while B moves it is %s', async (status, end) => {
  // The phone that syncs later meets the change of the other one, so each of them gets its turn at
  // joining.
  for (const syncs of ['A syncs', 'B syncs']) {
    const { A, B, id, live } = await newWorld();
    // Both phones must know of the cancellation before they part; it is what saidOfVisit gets as
    // the state before.
    await live('A status Cancelado, A syncs, B syncs');
    await live(`A status ${status}, B time 17:00, ${syncs}`);
    for (const phone of [A, B]) expect(await read(phone, id)).toMatchObject({ status: end });
  }
});

test('who confirmed a visit that its client had called off is told, who only changed its price is not', async () => {
  for (const [fields, times] of [
    [{ status: 'Confirmado' }, 1],
    [{ value: 3 }, 0],
  ] as const) {
    // Steps are taken one by one here, without live, so that the closing syncs don't add to the
    // calls that are counted.
    const { A, id, take } = await newWorld();
    A.onOverruled = jest.fn();
    await take('client cancels');
    await A.updateAppointment(id, fields);
    await A.sync();
    expect(A.onOverruled).toHaveBeenCalledTimes(times);
    // The edit itself is kept where it can be: the price of 3 arrives, while the status falls back
    // to the cancellation in both cases.
    expect(await read(A, id)).toMatchObject({ ...fields, status: 'Cancelado' });
  }
});

test('another client gets another link, who is in the list twice keeps hers', async () => {
  const [A, B] = [await newDevice(backend, user), await newDevice(backend, user)];
  const ids: string[] = [];
  // The first two names stand for one person entered twice, the third for somebody else. None has
  // a phone number, so the names have to tell them apart.
  for (const name of ['Bia', 'Bía Lima', 'Caio']) ids.push((await A.saveClient({ name, phone: '' })).id);
  const { id } = await A.saveAppointment({ ...visit, ...OPEN, clientId: ids[0]! });
  const linkOn = async (device: TestDevice) => (await read(device, id))?.confirmToken;
  await A.sync();
  await B.sync();
  const first = await linkOn(A);
  expect(first).toBeTruthy();

  await A.updateAppointment(id, { clientId: ids[1]! });
  await A.sync();
  // The clientId has changed but not the person, so the link that she may already have been sent
  // goes on working.
  expect(await linkOn(A)).toBe(first);

  await A.updateAppointment(id, { clientId: ids[2]! });
  // The link goes at once, before any sync, so that the device can't show Caio the link that
  // belongs to Bia.
  expect(await linkOn(A)).toBeUndefined();
  // What comes from elsewhere meanwhile brings the old one no more.
  await B.updateAppointment(id, { clientNote: 'x' });
  // B still holds the visit with the old link. A has to join that with its own change and get a
  // new link from the backend, and the second sync of B fetches it.
  await B.sync();
  await A.sync();
  await B.sync();
  const second = await linkOn(A);
  expect([second, await linkOn(B)]).toEqual([expect.any(String), second]);
  expect(second).not.toBe(first);
});

test('one refused change waits and is named, and everything else goes', async () => {
  const device = await newDevice(backend, user);
  // The device accepts 31 February, and the backend refuses it. It stands in the middle, so that a
  // sync which stopped at the first refusal would leave the visit after it unsent.
  const visits = ['2027-03-01', '2027-02-31', '2027-03-02'].map((date) => ({ ...visit, ...OPEN, date }));
  for (const appointment of visits) await device.saveAppointment(appointment);
  await device.saveClient({ name: 'Bia', phone: '' });
  // Four changes wait, three visits and a client, and three get through. The refusal isn't taken
  // for a lost network.
  expect(await device.sync()).toMatchObject({
    ok: false,
    pushed: 3,
    offline: false,
    error: expect.stringMatching(/2027-02-31/),
  });
  const waiting = await shelfOf(device.account, device.store, 'appointments').unsent();
  expect(waiting.map(({ record }) => record?.date)).toEqual(['2027-02-31']);
});

test('a text goes without what the backend can not keep, and its lines stay', async () => {
  const [a, b] = [await newDevice(backend, user), await newDevice(backend, user)];
  // An emoji takes two units in a JavaScript string. The first alone is no character and can't be
  // written as valid UTF-8.
  const half = '🙂'.slice(0, 1);
  const day = { id: 'd', date: '03-01' };
  // The half stands in a label and in the name of a field, and the notes hold a zero character,
  // which Postgres refuses in text. Cleaning has to reach nested values and names, or the whole
  // record would be refused.
  const { id } = await a.saveClient({
    name: 'Bia',
    phone: '',
    notes: 'Oi\n\0Até já 👋',
    specialDates: [{ ...day, label: `Bodas ${half}\n👋`, [`nome ${half}`]: 1 }],
  });
  expect(await a.sync()).toMatchObject({ ok: true });
  await b.sync();
  expect(await readRecord(b.store, 'clients', id)).toMatchObject({
    notes: 'Oi\nAté já 👋',
    specialDates: [{ ...day, label: 'Bodas \n👋' }],
  });
});

test('nobody is woken: without a network nothing is lost, and a change whose reply was lost is not written twice', async () => {
  const device = await newDevice(backend, user);
  await device.sync();
  const { id } = await device.saveAppointment({ ...visit, ...OPEN });
  // No request gets through, so the visit stays on the device and the failure counts as offline.
  device.network.left = 0;
  expect(await device.sync()).toMatchObject({ ok: false, pushed: 0, offline: true });
  // The first request asks for news.
  Object.assign(device.network, { left: 1, then: 'reply lost' });
  expect(await device.sync()).toMatchObject({ ok: false, pushed: 0, offline: true });
  const stamp = () => backend.db.query('select synced_at from public.appointments where id = $1', [id]);
  // The row is there although the device was told of a failure; its synced_at is noted to show
  // later whether it was written again.
  const first = await stamp();
  device.network.left = Infinity;
  // Nothing is sent a second time, and yet the mark is gone: the device has to find out that its
  // change had arrived.
  expect(await device.sync()).toMatchObject({ ok: true, pushed: 0 });
  expect(await countUnsent(device.account.sql)).toBe(0);
  expect([first.length, await stamp()]).toEqual([1, first]);
});

test('one page, no gap: 2,400 appointments arrive, though one changes between two pages; then a sync writes nothing', async () => {
  // A new user, because the visits of other tests would spoil the counts.
  const other = await backend.newUser();
  const [a, b] = [await newDevice(backend, other), await newDevice(backend, other)];
  const appointments = Array.from({ length: 2400 }, () => ({
    ...visit,
    ...OPEN,
    id: uid(),
    createdAt: 1,
    updatedAt: 1,
  }));
  await a.importAll({ clients: [], appointments }, false);
  expect(await a.sync()).toMatchObject({ ok: true, pushed: 2400 });

  const seen = new Map<string, unknown>();
  // Pages are read directly, so that a row can be changed after the first page has been handed
  // over and before the next is asked for.
  await pullPages({ client: a.client, name: 'appointments', userId: other.id }, 0, async (rows) => {
    if (seen.size === 0)
      await backend.db.query('update public.appointments set value = 1 where id = $1', [rows[0]?.id]);
    // Keyed by id, so a row that comes twice counts once and shows its latest value.
    for (const row of rows) seen.set(row.id, row.value);
  });
  // The changed row was first seen with 50. That one value is 1 proves that it came again, and the
  // size of 2400 that no other was skipped by its move.
  expect([seen.size, [...seen.values()].filter((value) => value === 1).length]).toEqual([2400, 1]);

  await b.sync();
  expect((await b.store.loadAll()).appointments).toHaveLength(2400);
  await b.sync();
  // SQLite counts the rows written on this connection since it was opened, so an unchanged number
  // means that not even a rewrite of equal values took place.
  const rowsWritten = () => b.account.sql.all('select total_changes()');
  const before = await rowsWritten();
  expect(await b.sync()).toEqual({ ok: true, pushed: 0, pulled: 0, extra: 0 });
  expect(await rowsWritten()).toEqual(before);
});

test('a row that was on its way does not bring back what was deleted meanwhile', async () => {
  const device = await newDevice(backend, user);
  const { id } = await device.saveAppointment({ ...visit, ...OPEN });
  await device.sync();
  // The row is fetched while it still exists and handed over after the deletion, like a reply that
  // was slow to arrive.
  const { data } = await device.client.from('appointments').select('*').eq('id', id);
  await device.deleteAppointment(id);
  const shelf = shelfOf(device.account, device.store, 'appointments');
  // Stands in for the news of a real sync, which would ask the backend again and not bring this
  // old reply.
  const news = { exist: true, read: (reader: Reader) => reader.take(data ?? []) };
  await syncRecords({ kind: KINDS.appointments, shelf, account: device.account }, device.client, news);
  expect(await read(device, id)).toBeUndefined();
});

test('a phone that holds something from before the first release reads everything anew', async () => {
  const device = await newDevice(backend, await backend.newUser());
  const { id } = await device.saveClient({ name: 'Ana', phone: '' });
  await device.sync();
  await device.account.keys.set('last_sync_ok', '1');
  // Puts the database into the older shape: no table unsent, a table pending with one entry, and
  // version 0. The changed name shows afterwards whether the local record or the one of the
  // backend was kept.
  await device.account.sql.exec(`pragma user_version = 0; drop table unsent; update clients set name = 'Half';
    create table pending (seq integer primary key autoincrement, key text); insert into pending (key) values ('x')`);
  await device.restart();
  // Opening such a file empties both the records and the keys. With the note of the last sync
  // gone, the next one starts from the beginning.
  expect([(await device.store.loadAll()).clients, device.account.keys.keys()]).toEqual([[], []]);
  expect(await device.sync()).toMatchObject({ ok: true, pushed: 0, pulled: 1 });
  expect(await readRecord(device.store, 'clients', id)).toMatchObject({ name: 'Ana' });
});

test('signed in as someone else, nothing is read or written', async () => {
  const device = await newDevice(backend, await backend.newUser());
  // The account on the device now belongs to one user while the login is still that of another.
  // The sync steps aside without calling it an error.
  device.account.userId = user.id;
  expect(await device.sync()).toEqual({ ok: true, pushed: 0, pulled: 0, skipped: true });
});

test("another's price list stays away, whenever in a sync the login becomes theirs", async () => {
  const [ana, bia] = [await backend.newUser(), await backend.newUser()];
  const open = async (user: TestUser, name: string) => {
    const device = await newDevice(backend, user);
    const products = await openDocuments(device, PRODUCTS);
    await device.saveClient({ name, phone: '' });
    products.save(product({ id: name, name }));
    return { device, names: () => products.current().map((one) => one.name) };
  };
  // Bia's client and product must be on the backend first, or there would be nothing of hers to
  // leak.
  const other = await open(bia, 'Bia');
  await other.device.sync();
  const { data } = await other.device.client.auth.getSession();

  // Each round starts with a new device and lets the login change one question later, so that the
  // change falls into a different stage of the sync.
  for (let before = 0; before < 8; before += 1) {
    const { device, names } = await open(ana, 'Ana');
    const { auth } = device.client;
    // Bound before the spy takes its place, otherwise the replacement would call itself.
    const ask = auth.getSession.bind(auth);
    let asked = 0;
    jest.spyOn(auth, 'getSession').mockImplementation(async () => {
      const answer = await ask();
      // The answer was taken before the login changes, so the caller still hears of Ana while the
      // requests that follow go out as Bia. A check made once at the start would miss this.
      if (asked === before) await auth.setSession(data.session!);
      asked += 1;
      return answer;
    });
    await device.sync();
    expect(names()).not.toContain('Bia');
    expect((await device.store.loadAll()).clients.map(({ name }) => name)).not.toContain('Bia');
  }
  // The other direction: nothing of Ana's may have been written into the account of Bia during
  // those rounds.
  await other.device.sync();
  expect(other.names()).toEqual(['Bia']);
});

test('offline with a login that ran out, the device knows that it is offline', async () => {
  const device = await newDevice(backend, await backend.newUser());
  device.network.left = 0;
  // A day ahead, so that the login counts as expired and would have to be renewed, which can't be
  // done without a network.
  let now = Date.now() + DAY;
  // Each look at the clock takes long, so that the client soon stops trying.
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => (now += 20_000));
  const log = jest.spyOn(console, 'error').mockReturnValue();
  const result = await device.sync();
  // Put back before the expectation, so that a failure there doesn't leave the tests that follow
  // with a false clock.
  clock.mockRestore();
  log.mockRestore();
  expect(result).toMatchObject({ ok: false, offline: true });
});

const read = ({ store }: TestDevice, id: string) => readRecord(store, 'appointments', id);

async function newWorld() {
  // The devices read now from this very object, and Object.assign below extends it instead of
  // copying it, so moving it in live moves the time of both.
  const world = { now: Date.now(), take, live };
  const A = await newDevice(backend, user, () => world.now);
  const B = await newDevice(backend, user, () => world.now);
  const { id } = await A.saveAppointment({ ...visit, ...OPEN });
  await A.sync();
  await B.sync();
  // Holds the last undo of each device: an update or a deletion replaces it, a sync doesn't. So "A
  // deletes, A syncs, A undoes" takes back the deletion.
  const undos = new Map<TestDevice, Undo | null>();
  return Object.assign(world, { A, B, id });

  async function live(history: string): Promise<void> {
    for (const steps of history.split(', ')) {
      // Steps between commas are a second apart and therefore have different stamps; those joined
      // by "+" run one after the other at the same time.
      world.now += 1000;
      for (const step of steps.split(' + ')) await take(step);
    }
    // Two rounds, since a change that B sends or joins in the first reaches A in the second.
    for (const device of [A, B, A, B]) await device.sync();
  }

  async function take(step: string): Promise<void> {
    // The third and fourth words depend on the verb: "A service Coloração 180" gives a name and a
    // price, "A clock -1 day" a number and its unit. In "A pays by card" they are there for the
    // reader alone.
    const [who, verb, value = '', unit] = step.split(' ');
    // The client and the passing of time are dealt with first, because below anyone who isn't A is
    // taken for B.
    if (who === 'client') return answer(id, verb as keyof typeof ANSWERS);
    if (who === '20') return letPass(backend, [A, B], 20 * 60_000);
    const device = who === 'A' ? A : B;
    const update = async (fields: Partial<Appointment>) =>
      void undos.set(device, (await device.updateAppointment(id, fields))?.undo ?? null);
    if (verb === 'price') await update({ value: Number(value) });
    else if (verb === 'service') await update({ service: value, value: Number(unit) });
    else if (verb === 'time') await update({ time: value });
    else if (verb === 'receives') await update({ payment: 'Pago' });
    else if (verb === 'pays') await update({ payment: 'Pago', giftCardId: 'card', giftAmount: 50 });
    else if (verb === 'gives') await update({ clientId: value });
    else if (verb === 'note') await update({ clientNote: value });
    else if (verb === 'moves') {
      // A colon tells an hour from a day: "17:00" keeps 2027-03-01, and "2027-03-02" keeps 10:00.
      const [date, time] = value.includes(':') ? [visit.date, value] : [value, visit.time];
      // Goes through applyReschedule with the visit as this device knows it, unlike "time" and
      // "date", which set a single field.
      await update(applyReschedule((await read(device, id))!, date, time));
    } else if (verb === 'finishes') await update({ status: 'Realizado', payment: 'Pago' });
    else if (verb === 'arrives') await update({ checkedInAt: COME });
    else if (verb === 'date') await update({ date: value });
    else if (verb === 'status') await update({ status: value as Appointment['status'] });
    else if (verb === 'deletes') undos.set(device, await device.deleteAppointment(id));
    else if (verb === 'undoes') await undos.get(device)?.();
    else if (verb === 'restores') {
      const record = (await read(device, id)) as Appointment;
      // A backup carries an old stamp. With updatedAt at 1, the copy would lose to any newer one
      // if it were taken for an edit of that time.
      await device.importAll({ clients: [], appointments: [{ ...record, updatedAt: 1 }] }, false);
    } else if (verb === 'restarts') await device.restart();
    else if (verb === 'syncs') await device.sync();
    else if (verb === 'clock' && unit === 'day') device.clockError += Number(value) * DAY;
    else if (verb === 'loses') {
      // The first request asks for news.
      Object.assign(device.network, { left: 1, then: 'reply lost' });
      // The backend has written the change, but the device hears of a failure and goes on holding
      // it as unsent.
      await device.sync();
      device.network.left = Infinity;
    } else throw new Error(step);
  }
}

/** What the procedures behind the client's page write. */
const ANSWERS = {
  confirms: `status = 'Confirmado', client_response = 'confirmado', responded_at = now()`,
  cancels: `status = 'Cancelado', client_response = 'cancelado', responded_at = now()`,
  writes: `client_message = 'Oi'`,
  asks: `status = 'Agendado', client_response = 'remarcar', responded_at = now()`,
};
/**
 * Writes straight into the database, past both devices, so they learn of it at their next sync.
 */
const answer = async (id: string, kind: keyof typeof ANSWERS): Promise<void> =>
  void (await backend.db.query(`update public.appointments set ${ANSWERS[kind]} where id = $1`, [id]));

test('a device without room for what comes still sends what was typed there, and says so', async () => {
  const owner = await backend.newUser();
  const [a, b] = [await newDevice(backend, owner), await newDevice(backend, owner)];
  await a.saveClient({ name: 'Ana', phone: '' });
  await a.sync();
  await b.saveClient({ name: 'Bia', phone: '' });
  // The first change of the store fails, as on a full disk, and the ones after it work again. That
  // first one is where Ana would be taken in.
  const change = jest.fn(b.store.change).mockRejectedValueOnce(new DeviceError('database or disk is full'));
  b.store = { ...b.store, change: change as typeof b.store.change };
  // Bia is sent although Ana could not be stored: failing to receive must not hold back what
  // exists on this device alone.
  expect(await b.sync()).toMatchObject({ ok: false, full: true, pushed: 1 });
  await a.sync();
  expect((await a.store.loadAll()).clients.map(({ name }) => name)).toEqual(['Ana', 'Bia']);
  // Ana was not counted as received, so she comes now that there is room.
  expect(await b.sync()).toMatchObject({ ok: true, pulled: 1 });
});
