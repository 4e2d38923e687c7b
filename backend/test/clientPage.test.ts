/*
 * Compares the page that the database builds for a client with the figures that the app's own code
 * counts from the same records, so that the two cannot drift apart unnoticed. Visits are saved on
 * a device and reach the server by its sync, while packages are inserted directly. A stranger then
 * reads the page with nothing but the token. The second test follows that token from before the
 * client exists until after the client is deleted.
 */
import { clientFigures } from '../../lib/clientes/clientFigures';
import type { Package } from '../../lib/clientes/pacotes/records';
import { remainingSessions, usedSessions } from '../../lib/clientes/pacotes/sessions';
import type { Appointment } from '../../lib/data/records';
import { newDevice } from '../../lib/data/testing/devices';
import { addDays, today } from '../../lib/format/dates';
import { moneyRecords } from '../../lib/negocio/dinheiro/testing/moneyRecords';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

const read = (p_token: string) => call(backend.client(), 'get_client_portal', { p_token });

test('a client sees sessions and visits as the phone of the professional counts them', async () => {
  const business = await openBusiness(backend);
  const phone = await newDevice(backend, business);
  const on = (days: number) => addDays(today(), days);
  // Days count from today, negative ones in the past; the fields given replace the defaults of a
  // finished visit.
  const book = (days: number, fields: Partial<Appointment> = {}) =>
    phone.saveAppointment({
      clientId: 'ana',
      date: on(days),
      time: '10:00',
      service: 'Corte',
      value: 80,
      status: 'Realizado',
      payment: 'Pendente',
      ...fields,
    });
  await phone.saveClient({ id: 'ana', name: 'Dona Ana Lima', phone: '' });
  await book(-30, { packageId: 'p' });
  await book(-20, { packageId: 'p' });
  // Given back, gone, called off and not hers.
  await book(-15, { packageId: 'p', status: 'No-show' });
  await phone.deleteAppointment((await book(-14, { packageId: 'p' })).id);
  await book(-13, { status: 'Cancelado' });
  await book(-12, { clientId: 'bia' });
  // Saved out of order on purpose: the page has to list days 3, 5 and 9, without the cancelled 4.
  await book(9, { status: 'Agendado' });
  await book(3, { status: 'Confirmado', service: 'Barba' });
  await book(4, { status: 'Cancelado' });
  await book(5, { status: 'Agendado', source: 'online', pendingApproval: true });
  // A request whose day went by without an answer: it appears neither in the next visits nor in
  // the history.
  await book(-2, { status: 'Agendado', source: 'online', pendingApproval: true });
  // Until here the visits may be on the device only; the page is read from the server.
  await phone.sync();
  // The same package as the row below, in the app's form and with just the fields that the test
  // gives the session counters.
  const sold = { id: 'p', clientId: 'ana', sessionsTotal: 4 } as Package;
  const row = {
    id: 'p',
    client_id: 'ana',
    name: 'Pacote',
    sessions_total: 4,
    expires_on: on(60),
    created_at: 2,
    updated_at: 1,
  };
  // Older than the other package but expected after it. Having expired, it has nothing left,
  // although none of its 4 sessions was used.
  const expired = { ...row, id: 'old', name: 'Antigo', expires_on: on(-2), created_at: 1 };
  await business.client.from('packages').insert([row, expired]).throwOnError();

  const { appointments } = await phone.store.loadAll();
  const { data: token } = await business.client.rpc('client_portal_link', { p_client: 'ana' }).throwOnError();
  // Lists have to match in length too, so a visit too many fails, while fields not named here are
  // ignored.
  expect(await read(token)).toMatchObject({
    client: 'Dona Ana',
    professional: 'Studio Ana',
    slug: business.slug,
    visits: clientFigures(moneyRecords({ appointments }), 'ana').done,
    since: on(-30),
    next: [
      { date: on(3), time: '10:00', service: 'Barba', pending: false },
      { date: on(5), time: '10:00', service: 'Corte', pending: true },
      { date: on(9), time: '10:00', service: 'Corte', pending: false },
    ],
    packages: [
      {
        name: 'Pacote',
        total: 4,
        used: usedSessions(sold, appointments),
        left: remainingSessions(sold, appointments),
        expires: on(60),
      },
      { name: 'Antigo', total: 4, used: 0, left: 0, expires: on(-2) },
    ],
    history: [
      { date: on(-15), status: 'No-show' },
      { date: on(-20), status: 'Realizado', value: 80 },
      { date: on(-30) },
    ],
  });
  // A fixed number as well, since both sides could agree on a wrong one: only the visits of 30 and
  // 20 days ago count.
  expect(clientFigures(moneyRecords({ appointments }), 'ana').done).toBe(2);
});

test('the address stays the same, and opens only for a client who is there', async () => {
  // Online booking is off, so the page gives no slug, but it still opens.
  const [business, other] = [
    await openBusiness(backend, { booking_enabled: false }),
    await backend.newUser(),
  ];
  const save = (client: object) =>
    business.client
      .from('clients')
      .upsert({ id: 'ana', updated_at: Date.now(), ...client })
      .throwOnError();
  const link = async (owner = business.client) =>
    (await owner.rpc('client_portal_link', { p_client: 'ana' }).throwOnError()).data as string | null;
  // The client is not saved yet, so there is nothing to link to.
  expect(await link()).toBeNull();
  await save({ name: '' });
  const token = (await link())!;
  // Asking again gives the same token, and another account gets none for this id.
  expect([await link(), await link(other.client)]).toEqual([token, null]);
  const empty = { client: null, slug: null, visits: 0, since: null, next: [], packages: [], history: [] };
  expect(await read(token)).toMatchObject(empty);
  await save({ deleted: true });
  // Deleting the client also closes the address that was given out before. An empty token opens
  // nothing.
  expect([await link(), await read(token), await read('')]).toEqual([null, null, null]);
});
