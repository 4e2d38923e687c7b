/*
 * Runs account switches and a deletion against the real key store and compares what is left in it.
 * The tests share that store and the module's account in place, so the later ones empty the store
 * before they set up their own case.
 */
import { keyValue } from '@/native/keyValue';

import { accountKeys, dbNameFor, forgetEntries, switchAccount } from './accountSwitch';

const entries = () =>
  Object.fromEntries(
    keyValue
      .keys()
      .sort()
      .map((key) => [key, keyValue.get(key)]),
  );

test('two accounts on one phone: each finds its own entries, the phone keeps its own', async () => {
  // A person with a phone also waits for their turn at the barber's.
  await keyValue.write({ prefs: 'dark', app_events_q: '[]', fila_ticket_ze: 'token' });
  // False because no owner was noted before: nothing has to move.
  expect(await switchAccount('ana')).toBe(false);
  const ana = accountKeys();
  await ana.set('profile', 'salon');
  const before = entries();

  expect(await switchAccount('bia')).toBe(true);
  expect(accountKeys().keys()).toEqual([]);
  expect(dbNameFor('velmora.db')).toBe('velmora-bia.db');
  await accountKeys().set('profile', 'garage');
  // This handle was made before the switch and holds the earlier account in place, so its write is
  // dropped.
  await ana.set('profile', 'written too late');
  expect(keyValue.get('profile')).toBe('garage');
  expect([keyValue.get('prefs'), keyValue.get('fila_ticket_ze')]).toEqual(['dark', 'token']);

  await switchAccount('ana');
  // Coming back restores every entry of ana, data_owner included; the one addition is bia's
  // profile, now set aside.
  expect(entries()).toEqual({ ...before, 'acct:bia:profile': 'garage' });
  expect(dbNameFor('velmora.db')).toBe('velmora.db');
});

test('a phone used before accounts were kept apart: its data stays with the owner of the profile', async () => {
  // A null value removes its key, so this empties the store.
  await keyValue.write(Object.fromEntries(keyValue.keys().map((key) => [key, null])));
  await keyValue.write({ profile_owner: 'ana', profile: 'salon' });
  await switchAccount('bia');
  // Without data_owner, profile_owner names the account before. That entry is moved aside too,
  // which is why only part of the store is compared.
  expect(entries()).toMatchObject({ 'acct:ana:profile': 'salon', data_owner: 'bia', db_legacy_owner: 'ana' });
});

test('a deleted account leaves nothing of its own; the next one gets files of its own', async () => {
  await keyValue.write(Object.fromEntries(keyValue.keys().map((key) => [key, null])));
  await switchAccount('ana');
  await switchAccount('bia');
  await accountKeys().set('profile', 'garage');
  await switchAccount('ana');
  const ana = accountKeys();
  await keyValue.write({
    profile: 'salon',
    last_email: 'ana@x.com',
    'area_lock:ana': '{}',
    'area_lock:bia': '{}',
  });

  // The first account has the plain file names.
  expect(await forgetEntries('ana')).toEqual(['velmora.db', 'velmora-media.db', 'velmora-cloud.db']);
  await ana.set('profile', 'written too late');
  expect(entries()).toEqual({ 'acct:bia:profile': 'garage', 'area_lock:bia': '{}', db_legacy_owner: 'ana' });

  // The owner of the plain names outlives the deletion, so caio gets a suffix instead of ana's
  // file.
  await switchAccount('caio');
  expect([dbNameFor('velmora.db'), accountKeys().keys()]).toEqual(['velmora-caio.db', []]);
});
