/*
 * Checks how syncers share their workers and outlive a failure, which errors count as a lost
 * connection, and how media deletions and bytes are kept. The syncers run in a registry of their
 * own, with an empty client that none of them reads. The requester belongs to the whole module, so
 * the test that installs one takes it out again.
 */
import type { SupabaseClient } from '@supabase/supabase-js';

import { fromDataUri, toDataUri } from '@/lib/data/media/dataUri';
import { deletedMedia, markMediaDeleted, unmarkMediaDeleted } from '@/lib/data/media/mediaTomb';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';

import { isNetErr } from './netError';
import { createSyncers, setSyncRequester } from './syncers';

const client = {} as SupabaseClient;

test('ten syncers all run once, at most six at a time, though one fails', async () => {
  const { registerSyncer, runSyncers } = createSyncers();
  let [runs, now, most] = [0, 0, 0];
  for (let i = 0; i < 10; i += 1) {
    registerSyncer(`${i}`, async () => {
      runs += 1;
      most = Math.max(most, (now += 1));
      // Lets the other workers start before this one ends; without it each syncer would finish at
      // once and `most` would stay at 1.
      await new Promise(setImmediate);
      now -= 1;
      if (i === 3) throw new Error('refused');
      return i;
    });
  }
  await expect(runSyncers(client, 'ana')).rejects.toThrow('refused');
  expect([runs, most]).toEqual([10, 6]);
  // Replaces the one that threw, so the second run gives 0 + 1 + … + 9 = 45.
  registerSyncer('3', async () => 3);
  expect(await runSyncers(client, 'ana')).toBe(45);
});

// A code in text form tells against a lost connection even beside a `TypeError` message; the
// numeric 23 of a timeout does not.
test.each([
  [{ message: 'Network request failed' }, true],
  [{ name: 'TimeoutError', message: 'signal timed out', code: 23 }, true],
  [{ message: 'TypeError: x is not a function' }, true],
  [{ message: 'TypeError: x', code: '42703' }, false],
  [{ message: 'column appointments.started_at does not exist', code: '42703' }, false],
  [{ code: 'ECONNRESET' }, false],
  [null, false],
])('%j means that the backend was out of reach: %s', (error, expected) =>
  expect(isNetErr(error)).toBe(expected),
);

test('a deleted attachment is marked until the deletion is undone', async () => {
  const { keys } = await openAccount('ana', await memoryFile());
  const request = jest.fn();
  setSyncRequester(request);
  await markMediaDeleted(keys, 'photo');
  await markMediaDeleted(keys, 'voice');
  await unmarkMediaDeleted(keys, 'photo');
  setSyncRequester(null);
  expect(Object.keys(deletedMedia(keys))).toEqual(['voice']);
  // Two marks and one undoing ask for a sync each: 2 + 1.
  expect(request).toHaveBeenCalledTimes(3);
});

test('bytes survive the way through a data URI', () => {
  // 20,000 bytes leave two over from groups of three, so base64 padding is covered too.
  const bytes = Uint8Array.from({ length: 20_000 }, (_, i) => i % 256);
  expect(fromDataUri(toDataUri({ bytes, type: 'audio/mp4' }))).toEqual({ bytes, type: 'audio/mp4' });
  expect(fromDataUri('data:;base64,AAE=')).toEqual({ bytes: Uint8Array.of(0, 1), type: 'image/jpeg' });
});
