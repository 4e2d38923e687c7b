/*
 * Runs photo uploads against a test backend and reads back what its storage holds. The first and
 * last tests use a plain object as the profile, to look at the upload alone. The one between them
 * uses two devices with real profile stores and syncs, to see how a late upload mixes with newer
 * changes.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';
import { askForNews } from '@/lib/data/sync/news';
import { createSyncers } from '@/lib/data/sync/syncers';
import { memoryKeys } from '@/lib/data/testing/account';
import { newDevice } from '@/lib/data/testing/devices';

import { profileOperations } from '../profileOperations';
import { createProfileStore } from '../profileStore';
import type { Profile } from '../records';

import { AVATAR_PENDING, uploadAvatar } from './upload';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

/**
 * A device whose `derive` merely applies the patch to `profile`, so a test sees exactly what the
 * upload wrote there. The waiting photo is set directly under its key, in base64 as uploadAvatar
 * expects it.
 */
async function phone() {
  const user = await backend.newUser();
  const { client, network } = await newDevice(backend, user);
  const owner = { userId: user.id, keys: memoryKeys() };
  const profile: Partial<Profile> = {};
  const choose = (photo: string) => owner.keys.set(AVATAR_PENDING, btoa(photo));
  const upload = () =>
    uploadAvatar(client, owner, async (patch) => void Object.assign(profile, patch(profile as Profile)));
  const stored = async () => {
    const { data } = await user.client.storage.from('photos').download(`${user.id}/perfil.jpg`);
    return data && { type: data.type, text: Buffer.from(await data.arrayBuffer()).toString() };
  };
  return { userId: user.id, network, profile, keys: owner.keys, choose, upload, stored };
}

test('a photo chosen offline waits, and is uploaded when the network is back', async () => {
  const { userId, network, profile, choose, upload, stored } = await phone();
  expect(await upload()).toBe(0);
  await choose('first');
  // No request gets through now. The upload throws before it reaches `derive`, so the profile
  // stays empty and the photo goes on waiting.
  network.left = 0;
  await expect(upload()).rejects.toThrow();
  expect(profile).toEqual({});

  network.left = Infinity;
  expect(await upload()).toBe(1);
  expect(profile).toEqual({ photoPath: `${userId}/perfil.jpg` });
  expect(await stored()).toEqual({ type: 'image/jpeg', text: 'first' });
  // The key was removed after the upload, so nothing is left to send.
  expect(await upload()).toBe(0);
});

test('a photo that is sent later brings back no old price', async () => {
  const user = await backend.newUser();
  // Both devices read this one clock, so moving it on decides which change is the later one.
  let now = Date.now();
  const open = async () => {
    const { account, client } = await newDevice(backend, user, () => now);
    const store = createProfileStore(account, () => undefined);
    await store.load();
    const syncers = createSyncers();
    store.follow(syncers);
    const sync = async () => {
      const newsOf = await askForNews(account, { client, userId: user.id }, new Map(syncers.followed()));
      await syncers.runSyncers(client, user.id, newsOf);
    };
    const operations = profileOperations(store);
    const sendPhoto = () => uploadAvatar(client, account, operations.derive);
    return { ...operations, account, sync, sendPhoto, profile: () => store.state().profile };
  };
  const [a, b] = [await open(), await open()];
  const priced = (price: number) => ({
    onboarded: true,
    services: [{ id: 'corte', name: 'Corte', price, frequencyDays: 30 }],
    booking: { depositType: 'fixed' as const, depositValue: price / 2 },
  });
  a.update(priced(50));
  for (const phone of [a, b]) await phone.sync();

  // A has no network while the prices change twice, the last time on B.
  now += 1000;
  // A sets 60 one second in, B sets 70 after two, and A's photo goes up after three. Were the
  // upload to count as a change made by the person then, A's old price could win over B's.
  a.update(priced(60));
  a.update({ photo: 'data:image/jpeg;base64,AAAA' });
  await a.account.keys.set(AVATAR_PENDING, btoa('photo'));
  now += 1000;
  b.update(priced(70));
  await b.sync();
  now += 1000;
  expect(await a.sendPhoto()).toBe(1);
  // A sends its photo path and takes in B's price, B takes in the path, and A's second turn shows
  // that nothing old returns. The deposit follows its price: 70 / 2 = 35.
  for (const phone of [a, b, a]) await phone.sync();
  for (const { profile } of [a, b]) {
    const { services, booking, photoPath } = profile();
    expect([services[0]!.price, booking?.depositValue, photoPath]).toEqual([70, 35, `${user.id}/perfil.jpg`]);
  }
});

test('a photo that is replaced or removed during its upload does not come back', async () => {
  const { profile, keys, choose, upload, stored } = await phone();
  const begin = async () => {
    const sent = upload();
    // Lets the upload start and read the photo that waits before the test changes it.
    await new Promise(setImmediate);
    // Wrapped in an object, because an async function that returned the promise itself would wait
    // for the upload to end.
    return { sent };
  };
  await choose('first');
  const first = await begin();
  await choose('second');
  // The first upload finds another photo waiting when it ends and counts as 0. The second had to
  // queue behind it, so its file is the one that stays.
  expect(await Promise.all([first.sent, upload()])).toEqual([0, 1]);
  expect((await stored())?.text).toBe('second');

  // Clears the path that the second photo left, so that an empty profile below proves the third
  // wrote none.
  delete profile.photoPath;
  await choose('third');
  const third = await begin();
  await keys.remove(AVATAR_PENDING);
  expect([await third.sent, profile]).toEqual([0, {}]);
  // The file did arrive; only the path to it is held back from the profile.
  expect((await stored())?.text).toBe('third');
});
