/*
 * Tests what people at the door can do without a login: join the queue and follow their place in
 * it, or check in for a visit by phone number. Each test gets a new business, so queues, visits
 * and counted tries start at zero. The professional's side goes straight to the tables, as a
 * device does, and one test compares the backend's waits with those that the app computes from the
 * same rows.
 */
import { activeQueue, waits } from '../../lib/agenda/fila/queue';
import type { WalkIn } from '../../lib/agenda/fila/records';
import { WALK_INS } from '../../lib/agenda/fila/rows';
import type { SyncedRow } from '../../lib/data/sync/accountTable';
import { addDays } from '../../lib/format/dates';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness, type Business } from './business';

const HOUR = 3_600_000;

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/**
 * The token is all that a ticket needs: neither the business nor a login is given.
 */
const ticket = (p_token: string) => call(backend.client(), 'get_queue_ticket', { p_token });

describe('the queue', () => {
  let business: Business;
  beforeEach(async () => {
    business = await openBusiness(backend, { queue_enabled: true });
  });

  // Resolves to the token of the new place, which the tests use for the ticket, for leaving and
  // for changes.
  const join = (name: string, phone: string, service: string | null = null) =>
    business.ask('join_queue', { p_name: name, p_phone: phone, p_service: service });
  /** The professional changes somebody's place on a device. */
  const set = (token: string, fields: object) =>
    business.client
      .from('walkins')
      .update({ updated_at: Date.now() + 1000, ...fields })
      .eq('token', token)
      .throwOnError();
  // Whole rows as the database has them, which the app's own code can then turn into its records.
  const rows = async () =>
    (await business.client.from('walkins').select('*').throwOnError()).data as (SyncedRow & WalkIn)[];

  test('tells each one their place and the wait that the reception sees', async () => {
    expect(await business.ask('get_queue')).toEqual({
      professional: 'Studio Ana',
      waiting: 0,
      wait_min: 0,
      services: [{ name: 'Corte' }],
      hours: expect.objectContaining({ 1: expect.any(Array) }),
      blocked: [],
    });
    const ana = await join(' Dona Ana Souza ', '71 99999-1001', 'Corte');
    // A service that the business does not have is no reason to refuse: Bia joins, and her ticket
    // shows null for it.
    const bia = await join('Bia', '71 99999-1002', 'Nada disso');
    const caio = await join('Caio', '71 99999-1003');
    expect(await ticket(ana)).toEqual({
      professional: 'Studio Ana',
      first_name: 'Dona Ana',
      status: 'fila',
      position: 1,
      wait_min: 0,
      service: 'Corte',
    });
    // Ana's Corte counts 60 minutes and Bia, without a service, 30: Caio waits 60 + 30 = 90.
    // Somebody new would also wait for Caio's 30, hence the 120 below.
    expect(await ticket(caio)).toMatchObject({ position: 3, wait_min: 90 });
    expect(await business.ask('get_queue')).toMatchObject({ waiting: 3, wait_min: 120 });

    // Once called, Ana no longer takes a position, but her 60 minutes still count for those behind
    // her.
    await set(ana, { status: 'chamado' });
    expect(await ticket(bia)).toMatchObject({ position: 1, wait_min: 60, service: null });
    // The app's functions on the same rows: 0 for Ana, 60 for Bia and 90 for Caio, as the tickets
    // say.
    const shown = waits(activeQueue((await rows()).map((row) => ({ ...row, ...WALK_INS.fromRow(row) }))));
    expect([...shown.values()]).toEqual([0, 60, 90]);

    expect(await call(backend.client(), 'leave_queue', { p_token: bia })).toMatchObject({ status: 'saiu' });
    // Without Bia's 30 minutes just Ana's 60 remain.
    expect(await ticket(caio)).toMatchObject({ position: 1, wait_min: 60 });
  });

  test('has one place for a phone, and another one for another area code', async () => {
    const first = await join('Ana', '(71) 99999-1001');
    // Brackets, spaces and the country code make no difference, so this is the number that already
    // has a place.
    await expect(join('Ana', '+55 71 99999-1001')).rejects.toThrow('já está na fila');
    expect(await join('Ana', '(11) 99999-1001')).not.toBe(first);
    // A place that has ended no longer holds the number, and the next join gets a new token.
    await set(first, { status: 'atendido', done_at: Date.now() });
    expect(await join('Ana', '(71) 99999-1001')).not.toBe(first);
  });

  test('forgets a place 2 hours after its end, or 16 after its beginning', async () => {
    const token = await join('Ana', '71 99999-1001');
    const now = Date.now();
    // The times lie 0.1 hours on either side of a limit, so a slow run does not tip them over.
    // Each change also has a later updated_at than the one before, so that none can pass for an
    // older one.
    await set(token, { status: 'atendido', done_at: now - 1.9 * HOUR });
    expect(await ticket(token)).toMatchObject({ status: 'atendido' });
    await set(token, { done_at: now - 2.1 * HOUR, updated_at: now + 2000 });
    expect(await ticket(token)).toBeNull();
    await set(token, { status: 'fila', joined_at: now - 16.1 * HOUR, updated_at: now + 3000 });
    expect(await ticket(token)).toBeNull();
    expect(await business.ask('get_queue')).toMatchObject({ waiting: 0 });
    expect(await ticket('')).toBeNull();
  });

  test('is full at 50, also for twelve who come at once', async () => {
    const at = Date.now();
    const others = Array.from({ length: 45 }, (_, place) => ({
      id: `${place}`,
      joined_at: at,
      updated_at: at,
    }));
    // Written straight to the table, as by a device, so these 45 need neither a phone number nor a
    // join.
    await business.client.from('walkins').insert(others).throwOnError();
    const answers = await Promise.allSettled(
      Array.from({ length: 12 }, (_, place) => join('Ana', `(71) 99999-10${place + 10}`)),
    );
    const refused = answers.filter((answer) => answer.status === 'rejected');
    // 45 + 12 = 57 for 50 places: five get in and seven are refused, even though all of them ask
    // before the first is answered.
    expect(refused.map(({ reason }) => reason.message)).toEqual(Array(7).fill('fila cheia'));
    expect(await rows()).toHaveLength(50);
  });

  test('refuses with words that the page knows', async () => {
    await expect(join('A', '71 99999-1001')).rejects.toThrow('nome');
    await expect(join('Ana', '9999-1001')).rejects.toThrow('telefone');
    // Each one leaves before the next joins, so what refuses the sixth is the number of tries and
    // not a place still held.
    for (let time = 0; time < 5; time++) {
      await call(backend.client(), 'leave_queue', { p_token: await join('Ana', '71 99999-1001') });
    }
    await expect(join('Ana', '71 99999-1001')).rejects.toThrow('muitas');
    await business.set({ queue_enabled: false });
    await expect(join('Bia', '71 99999-1002')).rejects.toThrow('indispon');
    expect(await business.ask('get_queue')).toBeNull();
  });
});

describe('the check-in', () => {
  let business: Business;
  let today: string;
  beforeEach(async () => {
    business = await openBusiness(backend, { checkin_enabled: true });
    // The day as the backend sees it for this business, since that decides which visits are of
    // today.
    today = (await business.ask('get_public_agenda'))!.today;
    const client = { id: 'ana', name: 'Ana Souza', phone: '(71) 99999-1001', updated_at: 1 };
    await business.client.from('clients').insert(client).throwOnError();
  });

  // Books visits for Ana that differ from a confirmed one today at 23:59 just in the given fields.
  // The time is late so that the visit still lies ahead, and the place in the list makes the id:
  // 'visit 0', 'visit 1' and so on.
  const book = (visits: object[]) =>
    business.client
      .from('appointments')
      .insert(
        visits.map((visit, place) => ({
          id: `visit ${place}`,
          client_id: 'ana',
          date: today,
          time: '23:59',
          duration_min: 1,
          service: 'Corte',
          status: 'Confirmado',
          source: 'app',
          pending_approval: false,
          updated_at: 1,
          ...visit,
        })),
      )
      .throwOnError();
  // Written differently from the number saved with the client, and found all the same.
  const arrive = (p_phone = '71 99999 1001') => business.ask('checkin', { p_phone });

  test('notes an arrival once, and the professional has it', async () => {
    await book([{}]);
    expect(await business.ask('get_checkin')).toEqual({ professional: 'Studio Ana' });
    const found = { found: true, first_name: 'Ana', time: '23:59', service: 'Corte' };
    expect(await arrive()).toEqual({ ...found, again: false });
    const seen = async () =>
      (await business.client.from('appointments').select('checked_in_at').single().throwOnError()).data;
    const first = await seen();
    expect(first?.checked_in_at).toBeTruthy();
    expect(await arrive()).toEqual({ ...found, again: true });
    // The second arrival is told about the first and does not move its time.
    expect(await seen()).toEqual(first);
  });

  test('takes the next visit of today, or else the last', async () => {
    // The first two are over. The cancelled one, the one awaiting approval and the one of tomorrow
    // all have earlier times than 23:58, so each would be taken if it counted.
    await book([
      { time: '00:00' },
      { time: '00:01' },
      { time: '23:58' },
      { time: '23:57', status: 'Cancelado' },
      { time: '23:56', pending_approval: true, status: 'Agendado' },
      { time: '23:55', date: addDays(today, 1) },
    ]);
    expect(await arrive()).toMatchObject({ time: '23:58' });
    await business.client
      .from('appointments')
      .update({ status: 'Realizado', updated_at: Date.now() + 1000 })
      .eq('time', '23:58');
    // With 23:58 done nothing lies ahead, so the latest of the past visits is taken, 00:01 and not
    // 00:00.
    expect(await arrive()).toMatchObject({ time: '00:01' });
  });

  test('takes two people with one number for two', async () => {
    const carla = { id: 'carla', name: 'Carla Souza', phone: '71 999991001', updated_at: 1 };
    await business.client.from('clients').insert(carla).throwOnError();
    await book([{ time: '23:57' }, { time: '23:58' }, { time: '23:59', client_id: 'carla' }]);
    // The second arrival goes to Carla, who has not come yet, and not to Ana's next visit at
    // 23:58. With both of them there, the third is a repeat of the first.
    const answers = [await arrive(), await arrive(), await arrive()];
    expect(answers).toMatchObject([
      { first_name: 'Ana', time: '23:57', again: false },
      { first_name: 'Carla', time: '23:59', again: false },
      { first_name: 'Ana', time: '23:57', again: true },
    ]);
  });

  test('counts for all that a client has at the same time, and for nothing later', async () => {
    // The first visit lasts until 23:55. The ones at 23:50 and 23:52 begin before that and are
    // checked in with it; the one at 23:55 begins as it ends and is left for later.
    await book([
      { time: '23:50', duration_min: 5 },
      { time: '23:50', service: 'Manicure' },
      { time: '23:52', service: 'Sobrancelha' },
      { time: '23:50', booked_as: 'Bia' },
      { time: '23:55', service: 'Barba' },
    ]);
    expect(await arrive()).toMatchObject({ again: false, service: 'Corte + Manicure + Sobrancelha' });
    const { data } = await business.client
      .from('appointments')
      .select('id')
      .is('checked_in_at', null)
      .order('id')
      .throwOnError();
    // Visit 3 is at the same time but booked for Bia, so Ana's arrival does not count for it.
    expect(data).toEqual([{ id: 'visit 3' }, { id: 'visit 4' }]);
  });

  test('knows nobody with another area code, and refuses with words that the page knows', async () => {
    await book([{}]);
    // The answer also says whether there is a queue to join instead.
    expect(await arrive('11 99999-1001')).toEqual({ found: false, queue: false });
    await business.set({ queue_enabled: true });
    expect(await arrive('11 99999-1001')).toEqual({ found: false, queue: true });
    await expect(arrive('9999-1001')).rejects.toThrow('telefone');
    // With the two above, these make 60 answered tries. The next is refused although it is the
    // first with the client's real number, so the limit is not counted by number.
    for (let tries = 0; tries < 58; tries++) await arrive('11 99999-1001');
    await expect(arrive()).rejects.toThrow('muitas');
    await business.set({ checkin_enabled: false });
    expect(await business.ask('get_checkin')).toBeNull();
    await expect(arrive()).rejects.toThrow('indispon');
  });
});
