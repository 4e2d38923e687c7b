/*
 * Plays quotes through a running test backend from both sides: phones of the professional save and
 * sync them, while the client reads and answers by token through `get_quote` and `respond_quote`.
 * The cases settle whose change wins when both sides act, what can still be accepted, and when the
 * booking page is offered. One backend serves all tests, but each test opens a business of its
 * own.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';
import { call, openBusiness, type Business } from '@/backend/test/business';
import { newDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';

import type { Quote } from './records';
import { QUOTES } from './rows';

let backend: TestBackend;
let business: Business;
// The backend gets up to a minute to start, more than a hook has by default.
beforeAll(async () => {
  backend = await startBackend();
}, 60_000);
beforeEach(async () => {
  business = await openBusiness(backend, { contact_phone: '71999990000' });
});
afterAll(() => backend.stop());

/**
 * Each call is another device of the current business. What one phone saves reaches the other once
 * both have synced.
 */
const phone = async () => openDocuments(await newDevice(backend, business), QUOTES);

/**
 * The small letter and the trailing space are meant: this must still match the listed service.
 */
const CUT = [{ desc: 'corte ', qty: 1, price: 100 }];
/**
 * Counts on through all tests, since they share one backend and a token may repeat only where a
 * test wants it to.
 */
let tokens = 0;
const draft = (fields: Partial<Quote> = {}) => ({
  token: `token${++tokens}`,
  clientId: null,
  clientName: 'Dona Ana Souza',
  clientPhone: null,
  title: null,
  items: [{ desc: 'Trança', qty: 2, price: 50 }],
  discount: 0,
  total: 100,
  validUntil: null,
  notes: null,
  status: 'enviado' as const,
  respondedAt: null,
  responseName: null,
  responseMessage: null,
  appointmentId: null,
  ...fields,
});

/**
 * The client's calls don't name the business; the token alone finds the quote.
 */
const look = (p_token: string) => call(backend.client(), 'get_quote', { p_token });
/**
 * `more` lets a test send `p_version`, the version that the client has seen.
 */
const answer = (p_token: string, p_action: string, more: object = {}) =>
  call(backend.client(), 'respond_quote', { p_token, p_action, p_name: 'Ana', p_message: null, ...more });

test('the first answer holds, and both phones of the professional have it', async () => {
  const [a, b] = [await phone(), await phone()];
  const { id, token } = a.save(draft());
  await a.sync();
  expect(await look(token)).toMatchObject({
    professional: 'Studio Ana',
    client_first_name: 'Dona Ana',
    status: 'enviado',
    expired: false,
    items: [{ desc: 'Trança', qty: 2, price: 50 }],
    total: 100,
    contact: '71999990000',
  });
  expect(await answer(token, 'aceito')).toMatchObject({ status: 'aceito' });
  await expect(answer(token, 'recusado')).rejects.toThrow('respondido');
  // The reply was lost: the same answer again is no failure.
  expect(await answer(token, 'aceito')).toMatchObject({ status: 'aceito' });

  // This phone had begun a change before it heard of the answer: for another client, too.
  a.update(id, {
    token: 'another',
    clientName: 'Caio Lima',
    title: 'Noiva',
    notes: 'Sem retoque',
    items: [{ desc: 'Trança', qty: 2, price: 70 }],
    total: 140,
  });
  // Phone a made its change without having synced the answer. After both syncs the answer stands
  // and the whole change is dropped, the new token included.
  await a.sync();
  await b.sync();
  for (const { current } of [a, b]) {
    const [quote] = current();
    expect(quote).toMatchObject({
      token,
      clientName: 'Dona Ana Souza',
      status: 'aceito',
      responseName: 'Ana',
      total: 100,
      title: null,
      notes: null,
    });
    expect(quote?.respondedAt).toBeTruthy();
  }
  expect(a.current()).toEqual(b.current());
  // Who books the visit notes the client, and changes nothing that was agreed.
  a.update(id, { clientId: 'ana', validUntil: '2027-12-31', total: 900 });
  // After these syncs the phone holds what was kept of its update: the client's id was taken, the
  // last day and the total were not.
  await a.sync();
  await a.sync();
  expect(a.current()[0]).toMatchObject({ clientId: 'ana', validUntil: null, total: 100 });
  // Removing the quote ends its link, even though it was accepted.
  a.remove(id);
  await a.sync();
  expect(await look(token)).toBeNull();
});

test.each<Partial<Quote>>([
  { items: [{ desc: 'Trança', qty: 1, price: 100 }] },
  { notes: 'Sem retoque' },
  { total: 120 },
])('what changed meanwhile is shown before it can be accepted: %j', async (change) => {
  const a = await phone();
  const { id, token } = a.save(draft());
  await a.sync();
  // Read before the change below, so this version is out of date by the time it is sent.
  const seen = { p_version: (await look(token))?.version };
  a.update(id, change);
  await a.sync();
  // An acceptance with the old version doesn't throw, but it isn't recorded either: the reply is
  // the changed quote, still 'enviado'. Accepting again with the version from that reply goes
  // through.
  const now = await answer(token, 'aceito', seen);
  expect(now).toMatchObject({ status: 'enviado', ...change });
  expect(await answer(token, 'aceito', { p_version: now?.version })).toMatchObject({ status: 'aceito' });
});

// Each false row differs from the listed service in one respect. Two at 50 still come to 100 and
// the added item costs nothing, so an equal total is not enough to be sent to the booking page.
test.each<[boolean, string, Partial<Quote>]>([
  [true, 'a service as it is listed', {}],
  [false, 'less', { discount: 10, total: 90 }],
  [false, 'two of them', { items: [{ desc: 'Corte', qty: 2, price: 50 }] }],
  [false, 'one more', { items: [...CUT, { desc: 'Barba', qty: 1, price: 0 }] }],
  [false, 'something else', { items: [{ desc: 'Trança', qty: 1, price: 100 }] }],
])(
  'the booking page, which asks the list price, follows (%s) after a quote for %s',
  async (follows, _, fields) => {
    const a = await phone();
    const { token } = a.save(draft({ items: CUT, ...fields }));
    await a.sync();
    expect((await look(token))?.booking_slug).toBe(follows ? business.slug : null);
  },
);

// Both quotes ended in 2020, yet the accepted one is not reported as expired: the status counts as
// well as the date.
test('nobody accepts a quote after its last day, and an accepted one does not run out', async () => {
  const a = await phone();
  const { token } = a.save(draft({ validUntil: '2020-01-01' }));
  const accepted = a.save(draft({ validUntil: '2020-01-01', status: 'aceito' }));
  await a.sync();
  expect(await look(token)).toMatchObject({ expired: true });
  await expect(answer(token, 'aceito')).rejects.toThrow('vencido');
  expect(await look(accepted.token)).toMatchObject({ expired: false });
});

test('a quote that a restored backup brought into another account gets a link of its own', async () => {
  const a = await phone();
  const { token } = a.save(draft());
  await a.sync();
  // Replaces the shared `business`, so the next phone belongs to the second account. The token is
  // already in use by the first one, whose quote must stay unanswered when the restored quote is
  // accepted.
  business = await openBusiness(backend, { name: 'Novo nome' });
  const b = await phone();
  b.save(draft({ token }));
  await b.sync();
  const [restored] = b.current();
  expect(restored?.token).not.toBe(token);
  expect(await answer(restored!.token, 'aceito')).toMatchObject({ professional: 'Novo nome' });
  expect(await look(token)).toMatchObject({ status: 'enviado' });
  // An unknown token gives null and no error.
  expect(await answer('unknown', 'aceito')).toBeNull();
});
