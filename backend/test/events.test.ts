/*
 * Checks what the database lets an account do with usage events, how old events go, and what a
 * blocked account loses. The users ana and bia are shared, and what a test does to them stays: ana
 * is blocked from the third test on, so the last one makes a user of its own.
 */
import { startBackend, type TestBackend, type TestUser } from './backend';

let backend: TestBackend;
let ana: TestUser;
let bia: TestUser;
beforeAll(async () => {
  backend = await startBackend();
  [ana, bia] = await Promise.all([backend.newUser(), backend.newUser()]);
});
afterAll(() => backend.stop());

test('a device adds usage events of its own user, and reads none', async () => {
  const event = { kind: 'open', name: 'app', platform: 'android', at: new Date().toISOString() };
  const events = () => ana.client.from('app_events');
  expect((await events().insert(event)).error).toBeNull();
  // 42501 is Postgres' code for missing privileges: an event in the name of somebody else is
  // refused, not quietly given to the sender.
  expect((await events().insert({ ...event, user_id: bia.id })).error?.code).toBe('42501');
  expect((await events().select()).error?.code).toBe('42501');
  // The event was sent without user_id, so the database filled in the sender, and the refused one
  // left no row.
  expect(await backend.db.query('select user_id from app_events')).toEqual([{ user_id: ana.id }]);
});

test('events go after 13 months, when new ones arrive', async () => {
  const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
  const add = (name: string, at: string) =>
    bia.client.from('app_events').insert({ kind: 'open', name, platform: 'android', at }).throwOnError();
  // One old event for each user. They go in as new and are aged afterwards, because it is the
  // arrival of an event that clears old ones away.
  await backend.db.query(
    `insert into app_events (user_id, kind, name, platform, at) select id, 'open', 'old', 'android', now() from auth.users`,
  );
  await backend.db.query(`update app_events set at = $1::timestamptz where name = 'old'`, [daysAgo(400)]);
  // Thirteen months are 393 to 397 days, depending on the months, so 390 is inside and 400 outside
  // on whatever day the test runs. Bia's new event removes the old ones of all users, not just her
  // own.
  await add('kept', daysAgo(390));
  const kept = await backend.db.query<{ name: string }>(
    'select name from app_events where at < $1::timestamptz',
    [daysAgo(1)],
  );
  expect(kept).toEqual([{ name: 'kept' }]);
});

test('each user learns only about itself whether it is blocked or runs the service', async () => {
  await backend.db.query('insert into private.blocked_users (user_id) values ($1::uuid)', [ana.id]);
  await backend.db.query('insert into private.admins (user_id) values ($1::uuid)', [bia.id]);
  const ask = async ({ client }: TestUser) => [
    (await client.rpc('am_i_blocked')).data,
    (await client.rpc('is_admin')).data,
  ];
  expect(await ask(ana)).toEqual([true, false]);
  expect(await ask(bia)).toEqual([false, true]);
});

test('a blocked account reads and writes nothing until it is let in again', async () => {
  const caio = await backend.newUser();
  const photos = caio.client.storage.from('photos');
  const clients = () => caio.client.from('clients');
  const ana = { id: 'ana', name: 'Ana', updated_at: 1 };
  expect((await clients().insert(ana)).error).toBeNull();
  expect((await photos.upload(`${caio.id}/ana.jpg`, 'x')).error).toBeNull();

  await backend.db.query('insert into private.blocked_users (user_id) values ($1::uuid)', [caio.id]);
  expect((await clients().select()).data).toEqual([]);
  // The newer updated_at makes this a change that would otherwise be accepted, so the refusal
  // comes from the block.
  expect((await clients().upsert({ ...ana, updated_at: 2 })).error?.code).toBe('42501');
  expect((await photos.download(`${caio.id}/ana.jpg`)).error).toMatchObject({ statusCode: '404' });
  expect((await photos.upload(`${caio.id}/bia.jpg`, 'x')).error).toMatchObject({ statusCode: '403' });
  expect((await caio.client.rpc('ensure_booking_slug')).error).not.toBeNull();

  await backend.db.query('delete from private.blocked_users where user_id = $1::uuid', [caio.id]);
  // With updated_at still 1, the upsert tried during the block has left no trace.
  expect((await clients().select()).data).toMatchObject([ana]);
});
