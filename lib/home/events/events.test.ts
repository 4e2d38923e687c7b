/*
 * Covers how events are shaped before they are sent: how the queue joins repeated screens and
 * drops old entries, what is taken out of a detail, how an error is shortened, and which names and
 * classes are recorded for routes and opening times. It needs neither a backend nor storage.
 */
import { enqueue, errorDetail, type AppEvent } from './events';
import { screenOf } from './screenOf';
import { BOOT_AT, bootBucket } from './startTime';

const event = (fields: Partial<AppEvent>): AppEvent => ({
  kind: 'screen',
  name: 'agenda',
  area: null,
  detail: null,
  version: '1.0',
  platform: 'android',
  at: '2027-01-05T12:00:00.000Z',
  ...fields,
});

test('a screen that stays is one visit; the oldest events give way', () => {
  const visits = ['agenda', 'agenda', 'clientes', 'agenda'].map((name) => event({ name }));
  // The second "agenda" repeats the last entry and leaves the queue as it is; the one after
  // "clientes" is a new visit.
  const queue = visits.reduce((all, visit) => enqueue(all, visit), [] as AppEvent[]);
  expect(queue.map(({ name }) => name)).toEqual(['agenda', 'clientes', 'agenda']);
  expect(enqueue(queue, event({ name: 'mais' }), 2).map(({ name }) => name)).toEqual(['agenda', 'mais']);
});

test.each([
  ['a session', 'https://velmora.app/auth-callback#access_token=eyJh.b.c&refresh_token=r1'],
  ['a signed file', 'GET /storage/v1/object/sign/fotos/a.jpg?token=abc failed'],
  ['a client’s page', 'at https://velmora.app/c/Zk3_abc-9:1'],
  ['a gift card', 'no route for /vale/ABCD-2345'],
  ['an address that unsubscribes', 'no route for /descadastrar/abc'],
  ['a record', `Unexpected token 'a', "abc "Silva""... is not valid JSON`],
  ['a token by itself', 'invalid JWT: eyJhbGciOiJIUzI1NiJ9.eyJzdWIiOiJhIn0.x-_Y'],
])('%s never gets into an event', (_, detail) => {
  const [kept] = enqueue([], event({ kind: 'error', detail }));
  // The first pattern holds pieces of the secrets above, the second what must remain, so emptying
  // the whole detail would not pass.
  expect(kept?.detail).not.toMatch(/eyJ|r1|abc|ABCD/);
  expect(kept?.detail).toMatch(
    /auth-callback|a\.jpg failed|\/c\/…|\/vale\/…|\/descadastrar\/…|invalid JWT|valid JSON/,
  );
});

/**
 * The line break matters: a message that quotes this text spreads over two lines of the stack, and
 * the second must not be kept as a place in the code.
 */
const typed = 'Ana\nSouza';
/**
 * Only the compiler sees a record; at run time this is a text, on which `in` throws.
 */
const asRecord = typed as unknown as { id: number };

test.each<[string, () => unknown]>([
  ['reads it', () => JSON.parse(typed)],
  ['looks into it', () => 'id' in asRecord],
  [
    'writes into it',
    () => {
      'use strict';
      // Outside strict mode this assignment would be ignored silently, and there would be no error
      // to look at.
      asRecord.id = 1;
    },
  ],
  ['looks for it', () => new RegExp(`${typed}(`)],
  ['counts with it', () => BigInt(typed)],
  ['takes it for a time zone', () => new Intl.DateTimeFormat('pt-BR', { timeZone: typed })],
  [
    'stores it',
    () => {
      throw new Error(`invalid input syntax for type date: "${typed}"`);
    },
  ],
])('what a person typed never gets into an event: the app %s', (_, fail) => {
  // Without this count, a case that throws nothing would pass with no expectation run.
  expect.assertions(2);
  try {
    fail();
  } catch (error) {
    const [kept] = enqueue([], event({ kind: 'error', detail: errorDetail(error) }));
    expect(kept?.detail).not.toMatch(/Ana|Souza/);
    // The "…" stands where the typed text was, and the line with "at" shows that places in the
    // code are kept.
    expect(kept?.detail).toMatch(/….*\n +at /);
  }
});

test('an error tells where it came from, in no more than the table takes', () => {
  const error = new Error('x'.repeat(400));
  // "Error" is no place and is skipped; of the four places, the first three stay.
  error.stack = ['Error', 'at one (app.js:1:2)', 'at two', 'at three', 'at four'].join('\n');
  expect(errorDetail(error)).toBe(`${'x'.repeat(300)}\nat one (app.js:1:2)\nat two\nat three`);
  expect(errorDetail('sem memória')).toBe('sem memória');
  expect(enqueue([], event({ kind: 'error', detail: 'x'.repeat(900) }))[0]?.detail).toHaveLength(500);
});

// "12345" has three digits in a row and the long part is hexadecimal with hyphens, so both count
// as ids and stay out of the name. A client page gives null, hence two undefined values.
test.each([
  ['/', 'index', 'servicos'],
  ['/(tabs)/agenda', 'agenda', 'servicos'],
  ['/ajustes/offline?x=1', 'ajustes/offline', 'geral'],
  ['/pessoal/lancamento/novo', 'pessoal/lancamento', 'pessoal'],
  ['/pessoal/12345', 'pessoal', 'pessoal'],
  ['/cliente/3b241101-e2bb-4255-8caf-4136c566a962', 'cliente', 'servicos'],
  ['/agendar/ana', undefined, undefined],
])('the visit of %s', (path, name, area) => {
  expect([screenOf(path)?.name, screenOf(path)?.area]).toEqual([name, area]);
});

// A bound belongs to the class above it: 499 is under 500, while 500 itself falls under 1000. A
// time before the start lands in the lowest class.
test.each([
  [-5, 'boot<500'],
  [499, 'boot<500'],
  [500, 'boot<1000'],
  [8000, 'boot>=8000'],
])('opened after %i ms', (time, bucket) => expect(bootBucket(BOOT_AT + time)).toBe(bucket));
