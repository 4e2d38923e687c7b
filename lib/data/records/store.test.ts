/*
 * Checks the store and the operations built on it against a database in memory, without a backend.
 * Records that stand for what the backend already has enter through receive and leave no mark,
 * whereas the save, update and delete operations mark what has to be sent. The tests then read
 * back both sides, the records through loadAll and the marks through countUnsent or a shelf, since
 * the two must change together.
 */
import { countUnsent } from '@/lib/data/sync/unsentSql';
import { openAccount } from '@/lib/data/testing/account';
import { receive } from '@/lib/data/testing/records';
import { memoryFile } from '@/lib/data/testing/sql';

import { createOperations } from './operations';
import { shelfOf } from './shelf';
import { createStore } from './store';

import { TABLES, type Appointment, type Client } from './';

const ana: Client = {
  id: 'ana',
  name: 'Ana',
  phone: '11 98765-4321',
  service: 'Corte',
  avgValue: 49.9,
  frequencyDays: 30,
  notes: 'Café sem "açúcar" 🙂',
  sample: false,
  createdAt: 1,
  updatedAt: 2,
  email: null,
  specialDates: [{ id: 'd', label: 'Casamento', date: '05-12' }],
};
const visit: Appointment = {
  id: 'visit',
  clientId: 'ana',
  date: '2027-03-01',
  time: '10:00',
  service: 'Corte',
  value: 50,
  status: 'Agendado',
  payment: 'Pendente',
  sample: false,
  createdAt: 1,
  updatedAt: 2,
};

/**
 * The operations get a store of their own over the same account, so what they write reaches the
 * returned store through the database. Passing a file in opens the same data again, as a restarted
 * app would.
 */
async function open(file = memoryFile()) {
  const account = await openAccount('user', await file);
  return { account, store: createStore(account), ...createOperations(createStore(account)) };
}

test('a record comes back with all of its fields, null and nested ones too', async () => {
  const { store } = await open();
  await receive(store, 'clients', [ana]);
  await receive(store, 'appointments', [{ ...visit, durationMin: 45, memberId: undefined }]);
  expect(await store.loadAll()).toEqual({ clients: [ana], appointments: [{ ...visit, durationMin: 45 }] });
  // toEqual takes a missing field and an undefined one for the same, so the absence of the key is
  // checked by itself.
  expect(Object.keys((await store.loadAll()).appointments[0]!)).not.toContain('memberId');
});

test('lists are in order: names as a reader expects them, appointments by day and time', async () => {
  const { store } = await open();
  // Plain comparison of characters would give Carla, Zélia, ana, bia, Átila: capitals first and
  // accented letters last.
  const names = ['bia', 'Zélia', 'Átila', 'Carla', 'ana'];
  await receive(
    store,
    'clients',
    names.map((name) => ({ ...ana, id: name, name })),
  );
  // The id is made of date and time, so the expected order can be read from the ids.
  const times = ['2027-03-02 08:00', '2027-03-01 14:00', '2027-03-01 09:30'].map(
    (at) => at.split(' ') as [string, string],
  );
  await receive(
    store,
    'appointments',
    times.map(([date, time]) => ({ ...visit, id: date + time, date, time })),
  );
  const { clients, appointments } = await store.loadAll();
  expect(clients.map(({ name }) => name)).toEqual(['ana', 'Átila', 'bia', 'Carla', 'Zélia']);
  expect(appointments.map(({ id }) => id)).toEqual(['2027-03-0109:30', '2027-03-0114:00', '2027-03-0208:00']);
});

test('what changed since the backend had it waits, with what it was there; what came from there does not', async () => {
  const { account, store, saveClient, saveClients, deleteClient } = await open();
  await receive(store, 'clients', [ana]);
  expect(await countUnsent(account.sql)).toBe(0);
  // Two edits of the same field follow each other. The mark must keep the notes from before the
  // first one, not the "a" in between, and base stays at 2, the updatedAt with which the record
  // was received.
  await saveClient({ id: 'ana', notes: 'a', email: 'ana@example.com' });
  await saveClient({ id: 'ana', notes: 'b' });
  // Nobody has to hear of what was never sent.
  const [bia] = await saveClients([{ name: 'Bia', phone: '' }]);
  await deleteClient(bia!.id);
  const [waiting, ...others] = await shelfOf(account, store, 'clients').unsent();
  expect(others).toEqual([]);
  expect(waiting).toMatchObject({
    record: { notes: 'b' },
    unsent: { base: 2, was: { notes: ana.notes, email: null } },
  });
});

test('a process that dies at any statement leaves no record without its mark', async () => {
  const ends = new Set<string>();
  // Each round lets the process die one statement later, on a fresh file. The early rounds break
  // the deletion off and the late ones let it finish.
  for (let statement = 0; statement < 20; statement += 1) {
    const file = await memoryFile();
    const { store, deleteClient } = await open(Promise.resolve(file));
    await receive(store, 'clients', [ana]);
    await receive(store, 'appointments', [visit]);
    file.killAfter(statement);
    const kept = await deleteClient('ana').then(
      () => true,
      () => false,
    );

    // Opened anew from the same file, so what counts is what was written to it and not what the
    // dead process still held.
    const { store: after, account } = await open(Promise.resolve(file));
    const { clients, appointments } = await after.loadAll();
    const end = `${clients.length} client, ${appointments.length} appointment, ${await countUnsent(account.sql)} waiting`;
    // Deleting the client takes her visit along, hence two marks. A deletion that failed must
    // leave both records and no mark, with nothing in between.
    expect(end).toBe(kept ? '0 client, 0 appointment, 2 waiting' : '1 client, 1 appointment, 0 waiting');
    ends.add(end);
  }
  // Both ends must have occurred, or the range of statements would have missed either the failure
  // or the success.
  expect(ends.size).toBe(2);
});

test('a client saved with some fields keeps the others; one without a name is refused and nothing is written', async () => {
  const { account, saveClient } = await open();
  const { id, createdAt, updatedAt } = await saveClient({ name: 'Ana', phone: '', email: 'ana@example.com' });
  const saved = await saveClient({ id, notes: 'Alergia' });
  expect(saved).toMatchObject({ name: 'Ana', email: 'ana@example.com', notes: 'Alergia', createdAt });
  expect(saved.updatedAt).toBeGreaterThan(updatedAt);
  // No record has this id, so it would have to be a new one, and the database refuses it for want
  // of a name. The one mark counted below is Ana's.
  await expect(saveClient({ id: 'new', notes: 'x' })).rejects.toThrow(/NOT NULL/);
  expect(await countUnsent(account.sql)).toBe(1);
});

test('a series is kept whole or not at all', async () => {
  const { account, store, saveAppointments } = await open();
  // The first visit of the pair is valid and only the second lacks its date, so the refusal has to
  // take back a row that could have been kept.
  const next = { ...visit, id: 'next', date: '2027-03-08' };
  await expect(saveAppointments([visit, { ...next, date: null as never }])).rejects.toThrow(/NOT NULL/);
  expect(await countUnsent(account.sql)).toBe(0);
  await saveAppointments([visit, next]);
  expect((await store.loadAll()).appointments.map(({ id }) => id)).toEqual(['visit', 'next']);
});

test('any other status answers an online request; taken back, it waits again', async () => {
  const { store, saveAppointment, updateAppointment } = await open();
  await saveAppointment({ ...visit, source: 'online', pendingApproval: true });
  const waiting = async () => (await store.loadAll()).appointments[0]?.pendingApproval;
  // The status sent here is the one it already has, which is no answer: the request goes on
  // waiting though its time changes.
  await updateAppointment(visit.id, { status: 'Agendado', time: '11:00' });
  expect(await waiting()).toBe(true);
  const change = await updateAppointment(visit.id, { status: 'Confirmado' });
  expect(await waiting()).toBe(false);
  await change?.undo();
  expect(await waiting()).toBe(true);
});

// The columns are the client's answer, the status before, the status after, and the answer that is
// left. An answer goes when the new status contradicts it: "cancelado" is cleared when the visit
// is open again, but stays when it becomes a No-show.
test.each([
  ['cancelado', 'Cancelado', 'Agendado', null],
  ['cancelado', 'Cancelado', 'No-show', 'cancelado'],
  ['remarcar', 'Agendado', 'Confirmado', null],
  ['remarcar', 'Agendado', 'Realizado', null],
  ['remarcar', 'Agendado', 'Cancelado', 'remarcar'],
  ['confirmado', 'Confirmado', 'Agendado', 'confirmado'],
] as const)(
  'a client who answered "%s" to a visit that goes from %s to %s',
  async (answer, from, to, left) => {
    const { saveAppointment, updateAppointment } = await open();
    await saveAppointment({ ...visit, status: from, clientResponse: answer, clientMessage: 'Doente' });
    const change = await updateAppointment(visit.id, { status: to });
    // The message shares the fate of the answer: with null left, the expression gives null for it
    // too.
    expect(change!.appointment).toMatchObject({ clientResponse: left, clientMessage: left && 'Doente' });
  },
);

test('who pays the fee of a missed visit has paid the fee, not the price', async () => {
  const { saveAppointment, updateAppointment } = await open();
  // The value is already the fee of 30, and the price of 100 is set aside in priceBeforeFee.
  // Paying must leave both as they are.
  const missed = { status: 'No-show', value: 30, noShowFee: 30, priceBeforeFee: 100 } as const;
  await saveAppointment({ ...visit, ...missed });
  const change = await updateAppointment(visit.id, { payment: 'Pago' });
  expect(change!.appointment).toMatchObject({ ...missed, payment: 'Pago' });

  // Something else was done after all, which costs as much: it is paid.
  const done = { status: 'Realizado', noShowFee: null, priceBeforeFee: null } as const;
  const { appointment } = (await updateAppointment(visit.id, done))!;
  expect(appointment).toMatchObject({ ...done, value: 30, payment: 'Pago' });
});

test('a record from a clock a year ahead carries no other change to its year', async () => {
  const { account, store, saveClients, saveClient, deleteClient } = await open();
  // A minute from now is above any honest stamp of this test and far below the stamp that is a
  // year ahead, so it tells the two apart.
  const soon = Date.now() + 60_000;
  const ahead = { ...ana, updatedAt: soon + 365 * 86_400_000 };
  await receive(store, 'clients', [ahead]);
  await receive(store, 'appointments', [visit]);
  // Both are saved in one call. Ana must pass her own stamp from the future for her edit to count
  // as newer, while Bia must not be lifted along with her.
  const [later, other] = await saveClients([ahead, { name: 'Bia', phone: '' }]);
  expect(later!.updatedAt).toBeGreaterThan(ahead.updatedAt);
  const times = [other!.updatedAt, (await saveClient({ name: 'Carla', phone: '' })).updatedAt];
  // The deletion and its undo touch the visit as well, which has to keep to the present although
  // it goes and returns together with Ana.
  const undo = await deleteClient('ana');
  await undo?.();
  // Collects the stamps of whatever waits in both tables, leaving out Ana, who alone may lie in
  // the future.
  for (const table of TABLES)
    for (const { id, at } of await shelfOf(account, store, table).unsent()) if (id !== 'ana') times.push(at);
  expect(Math.max(...times)).toBeLessThan(soon);
  // Ana is first by name. Her return has to be later than her last edit, or the undo would lose
  // against it.
  expect((await store.loadAll()).clients[0]!.updatedAt).toBeGreaterThan(later!.updatedAt);
});
