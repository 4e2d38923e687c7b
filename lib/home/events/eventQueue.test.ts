/*
 * Sends events from the queue to a test backend and reads the rows back with SQL. The tests follow
 * events through a restart, batches, a value that the table refuses and milestones that have to
 * wait. They share one backend and one user, so the table is emptied after each test.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { memoryKeys } from '@/lib/data/testing/account';

import { createEventQueue } from './eventQueue';
import type { AppEvent } from './events';

let backend: TestBackend;
let user: TestUser;
beforeAll(async () => {
  backend = await startBackend();
  user = await backend.newUser();
}, 60_000);
afterEach(() => backend.db.query('delete from app_events'));
afterAll(() => backend.stop());

const event = (name: string, fields: Partial<AppEvent> = {}): AppEvent => ({
  kind: 'error',
  name,
  area: null,
  detail: null,
  version: null,
  platform: 'android',
  at: new Date().toISOString(),
  ...fields,
});
const milestone = event('onboarding', { kind: 'milestone', area: 'geral' });

const arrived = async () =>
  (
    await backend.db.query<{ name: string }>(
      'select name from app_events where user_id = $1::uuid order by id',
      [user.id],
    )
  ).map(({ name }) => name);

/**
 * Both queues use the same keys in memory: a restarted one finds the stored events, but none of
 * the first one's variables.
 */
function newQueue() {
  const keys = { ...memoryKeys(), ready: Promise.resolve() };
  return { queue: createEventQueue(keys), restarted: () => createEventQueue(keys) };
}

test('events wait through a restart until the backend is there, and arrive once', async () => {
  const { queue, restarted } = newQueue();
  // Sixty events exceed one batch of 50, so a single flush cannot send them all.
  for (let i = 0; i < 60; i++) await queue.add(event(`e${i}`));
  await queue.flush(backend.client()); // nobody is signed in: refused, and kept
  expect(await arrived()).toEqual([]);

  const next = restarted();
  // The second call finds the first still sending and returns, so one batch arrives, and arrives
  // once.
  await Promise.all([next.flush(user.client), next.flush(user.client)]);
  expect(await arrived()).toHaveLength(50);
  // This sends the remaining ten; the flush after it has nothing left and must add no row.
  await next.flush(user.client);
  await next.flush(user.client);
  expect(await arrived()).toEqual(Array.from({ length: 60 }, (_, i) => `e${i}`));
});

test('what the table will never take holds up nothing else', async () => {
  const { queue } = newQueue();
  // Postgres answers an invalid date with a code of class 22, which `send` reports as refused, and
  // the event is dropped.
  await queue.add(event('broken', { at: 'yesterday evening' }));
  await queue.flush(user.client);
  await queue.add(event('sound'));
  await queue.flush(user.client);
  expect(await arrived()).toEqual(['sound']);
});

test('milestones wait for a backend that knows them', async () => {
  const { queue, restarted } = newQueue();
  // A broken check gives a code of class 23. The queue then keeps its milestones and goes on
  // sending the other events.
  await backend.db.exec(`alter table app_events add constraint older check (kind <> 'milestone')`);
  await queue.add(milestone);
  await queue.flush(user.client);
  await queue.add(event('later'));
  await queue.flush(user.client);
  await backend.db.exec('alter table app_events drop constraint older');
  // The first queue would still hold milestones back; a new one starts without that flag and sends
  // the stored one.
  await restarted().flush(user.client);
  expect(await arrived()).toEqual(['later', 'onboarding']);
});
