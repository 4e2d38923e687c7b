import { startBackend, type TestBackend } from '@/backend/test/backend';
import { memoryKeys } from '@/lib/data/testing/account';
import { newDevice } from '@/lib/data/testing/devices';

import type { Profile } from '../records';

import { AVATAR_PENDING, uploadAvatar } from './upload';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

async function phone() {
  const user = await backend.newUser();
  const { client, network } = await newDevice(backend, user);
  const owner = { userId: user.id, keys: memoryKeys() };
  const profile: Partial<Profile> = {};
  const choose = (photo: string) => owner.keys.set(AVATAR_PENDING, btoa(photo));
  const upload = () => uploadAvatar(client, owner, (patch) => void Object.assign(profile, patch));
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
  network.left = 0;
  await expect(upload()).rejects.toThrow();
  expect(profile).toEqual({});

  network.left = Infinity;
  expect(await upload()).toBe(1);
  expect(profile).toEqual({ photoPath: `${userId}/perfil.jpg` });
  expect(await stored()).toEqual({ type: 'image/jpeg', text: 'first' });
  expect(await upload()).toBe(0);
});

test('a photo that is replaced or removed during its upload does not come back', async () => {
  const { profile, keys, choose, upload, stored } = await phone();
  const begin = async () => {
    const sent = upload();
    await new Promise(setImmediate);
    return { sent };
  };
  await choose('first');
  const first = await begin();
  await choose('second');
  expect(await Promise.all([first.sent, upload()])).toEqual([0, 1]);
  expect((await stored())?.text).toBe('second');

  delete profile.photoPath;
  await choose('third');
  const third = await begin();
  await keys.remove(AVATAR_PENDING);
  expect([await third.sent, profile]).toEqual([0, {}]);
  expect((await stored())?.text).toBe('third');
});
