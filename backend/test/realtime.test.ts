/*
 * Checks the change feed from a write in the database to the callback of a subscribed client. The
 * setup adds a table `notes` to what is watched; `listen` opens a channel and collects its changes
 * and states, and `write` upserts as a user. Changes arrive in their own time, so the tests wait
 * with `until` for a count. Where something must not arrive, they first wait for another message
 * that must.
 */
import type { RealtimePostgresChangesPayload, SupabaseClient } from '@supabase/supabase-js';

import { signToken } from '../src/token';

import { startBackend, type TestBackend, type TestUser } from './backend';
import { until } from './until';

type Change = RealtimePostgresChangesPayload<Record<string, unknown>>;

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
  // The table starts with its text alone; the other columns used below, such as `id`, `updated_at`
  // and `deleted`, come with `synced_table`, which therefore runs first. Watching a second time
  // must neither fail nor double the changes, because the tests count them.
  await backend.db.exec(`
    create table public.notes (text text);
    select private.synced_table('notes');
    select realtime.watch_publication();
    select realtime.watch_publication();
  `);
}, 30_000);
afterAll(() => backend.stop());

/** Hears of the notes of a user, as the given client, unless it is refused. */
async function listen(client: SupabaseClient, userId: string, state = 'SUBSCRIBED') {
  const changes: Change[] = [];
  const states: string[] = [];
  const channel = client
    .channel(`live-${userId}`)
    .on(
      'postgres_changes',
      { event: '*', schema: 'public', table: 'notes', filter: `user_id=eq.${userId}` },
      (change) => changes.push(change),
    )
    .subscribe((state) => states.push(state));
  // The arrays are handed out while the callbacks still fill them, so a caller sees later changes
  // in the same array.
  await until(() => states.includes(state));
  return { changes, states, channel };
}

const write = async ({ client }: TestUser, ...notes: { id: string; text: string; updated_at: number }[]) =>
  expect((await client.from('notes').upsert(notes)).error).toBeNull();

test('a change reaches its owner within a second, and nobody else', async () => {
  const [ana, bia] = [await backend.newUser(), await backend.newUser()];
  const own = await listen(ana.client, ana.id);
  // The filter is only a wish: the row policies decide.
  const foreign = await listen(bia.client, ana.id);
  // A client that is no user is turned away when it joins, whereas the subscription of Bia is
  // accepted and then stays silent.
  const stranger = await listen(backend.client(), ana.id, 'CHANNEL_ERROR');

  await write(ana, { id: 'a', text: 'um', updated_at: 1 });
  await until(() => own.changes.length === 1, 1000);
  await write(ana, { id: 'a', text: 'dois', updated_at: 2 });
  await until(() => own.changes.length === 2, 1000);
  expect(own.changes).toMatchObject([
    { eventType: 'INSERT', table: 'notes', new: { id: 'a', text: 'um', updated_at: 1, deleted: false } },
    { eventType: 'UPDATE', new: { id: 'a', text: 'dois' } },
  ]);

  // Messages keep their order, so what came before Bia's own note has been decided once that is here.
  const bias = await listen(bia.client, bia.id);
  await write(bia, { id: 'b', text: 'três', updated_at: 1 });
  await until(() => bias.changes.length === 1);
  // `slice(2)` skips the two changes checked above, so anything further, such as the note of Bia,
  // would show up here.
  expect([foreign.changes, stranger.changes, own.changes.slice(2)]).toEqual([[], [], []]);
});

test('a large push arrives whole', async () => {
  const user = await backend.newUser();
  const { changes } = await listen(user.client, user.id);
  // 500 notes of 500 characters make 250,000 characters of text in a single write.
  const notes = Array.from({ length: 500 }, (_, i) => ({
    id: `note-${i}`,
    text: 'x'.repeat(500),
    updated_at: 1,
  }));
  await write(user, ...notes);
  await until(() => changes.length === notes.length);
  // Repeats could also reach the right count; as many different ids as notes prove that each one
  // came.
  expect(new Set(changes.map((change) => 'id' in change.new && change.new.id)).size).toBe(notes.length);
});

test('a subscription ends with its access token, and a newer token carries it on', async () => {
  const { id, client } = await backend.newUser();
  // Signs with the secret of the backend itself, so that a test can choose the lifetime. `exp`
  // counts seconds while `Date.now()` counts milliseconds, hence the division.
  const lasting = (seconds: number) =>
    signToken(
      { sub: id, role: 'authenticated', exp: Date.now() / 1000 + seconds },
      backend.backend.keys.secret,
    );

  const [brief, renewed] = [backend.client(), backend.client()];
  // Both clients start with one second to live, and only `renewed` gets a longer token below, so
  // that token is the only difference between them.
  await Promise.all([brief.realtime.setAuth(lasting(1)), renewed.realtime.setAuth(lasting(1))]);
  const [ended, carried] = [await listen(brief, id), await listen(renewed, id)];
  await renewed.realtime.setAuth(lasting(60));

  // The note is written after the first channel has closed, so only the renewed one can still hear
  // of it.
  await until(() => ended.states.includes('CLOSED'));
  await write({ id, client, email: '' }, { id: 'a', text: 'um', updated_at: 1 });
  await until(() => carried.changes.length === 1);
  expect(ended.changes).toEqual([]);
});

test('one socket has a few channels, and no more', async () => {
  const { client } = await backend.newUser();
  // The filter names no real user, which does not keep a channel from joining: places 0 to 9 are
  // accepted and the eleventh is refused.
  for (let place = 0; place < 10; place++) await listen(client, `${place}`);
  await listen(client, 'one more', 'CHANNEL_ERROR');
});

test('one channel can leave while another stays', async () => {
  const user = await backend.newUser();
  const [own, other] = [await listen(user.client, user.id), await listen(user.client, 'somebody')];
  // Both channels belong to the same client, so leaving one must not end what the other still
  // listens to.
  expect(await user.client.removeChannel(other.channel)).toBe('ok');
  await write(user, { id: 'a', text: 'um', updated_at: 1 });
  await until(() => own.changes.length === 1);
});

// The embedded database has no connections that could break.
const onServer = process.env.DATABASE_URL ? test : test.skip;
onServer('the server outlives a restart of its database, and so does the change feed', async () => {
  const user = await backend.newUser();
  const { changes } = await listen(user.client, user.id);
  // This picks every connection to the database, including those the server holds for itself.
  const terminate =
    'select pg_terminate_backend(pid) from pg_stat_activity where datname = current_database()';
  // It ends the connection of this transaction, too.
  await expect(backend.db.transaction((tx) => tx.query(terminate))).rejects.toThrow();
  // Leaves the server time to connect again before the note is written. The channel is still the
  // one from before the restart.
  await new Promise((resolve) => setTimeout(resolve, 1500));
  await write(user, { id: 'a', text: 'um', updated_at: 1 });
  await until(() => changes.length === 1);
});
