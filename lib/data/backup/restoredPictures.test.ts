/*
 * Follows a logo through a backup, its replacement by another and a restore, up to the address
 * from which clients load it. The picture cache is a map in memory, while uploads and downloads go
 * through the test backend. Each picture has its own name as its content, so the text that is
 * fetched tells which one is seen.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';
import { newDevice } from '@/lib/data/testing/devices';
import { removeStyleImage, uploadWaiting } from '@/lib/perfil/pageImages/upload';
import { DEFAULT_STYLE, normalizeStyle, type StyleImage } from '@/lib/perfil/pageStyle';
import { profileOperations } from '@/lib/perfil/profileOperations';
import { createProfileStore } from '@/lib/perfil/profileStore';

import { makeFullBackup } from './makeBackup';
import { restoreBackup } from './restoreBackup';

/**
 * Jest lifts its mocks above the imports and lets their factories use outer variables when the
 * name starts with `mock`.
 */
const mockCache = new Map<string, Uint8Array>();
jest.mock('@/native/settings', () => ({ settings: { publicBase: 'http://localhost' } }));
jest.mock('@/native/pictureCache', () => ({
  cacheBytes: async (name: string) => mockCache.get(name) ?? null,
  cachePut: async (name: string, text: string) => void mockCache.set(name, Buffer.from(text, 'base64')),
  cacheFetch: async () => null,
}));

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()), 60_000);
afterAll(() => backend.stop());

test.each([
  ['has a copy of the logo', true, 'first'],
  ['has none', false, 'second'],
])('after a restore clients see a logo: on a phone that %s', async (_name, hasCopy, text) => {
  const user = await backend.newUser();
  const device = await newDevice(backend, user);
  /** The app is opened, and what waits is uploaded. */
  const open = async () => {
    // The restart and a new store make the profile come from what is stored, which is how the
    // restored one gets onto the screen.
    await device.restart();
    const store = createProfileStore(device.account, () => undefined);
    await store.load();
    const { update, derive } = profileOperations(store);
    const upload = () =>
      uploadWaiting(device.client, user.id, normalizeStyle(store.state().profile.pageStyle), derive);
    return { update, upload, logo: () => store.state().profile.pageStyle?.logo };
  };
  const app = await open();
  // A logo with a `local` name but neither path nor address is one that waits for its upload.
  const choose = async (name: string): Promise<StyleImage> => {
    mockCache.set(name, Buffer.from(name));
    const logo = { local: name, path: null, url: null, w: 9, h: 9, luma: null };
    app.update({ onboarded: true, name: 'Studio', pageStyle: { ...DEFAULT_STYLE, logo } });
    await app.upload();
    return app.logo()!;
  };
  const first = await choose('first');
  await device.account.sql.all('select 1');
  const backup = await makeFullBackup(device.account);
  await choose('second');
  // Now the path in the backup leads to no file, as after any change of logo.
  await removeStyleImage(device.client, first);

  // With the copy, the restore makes the first logo wait for upload again. Without it there is
  // nothing to upload, and the second one, in use today, stays.
  if (!hasCopy) mockCache.delete('first');
  await restoreBackup(device.account, backup, 'replace');
  const restored = await open();
  await restored.upload();
  const shown = await fetch(restored.logo()!.url!);
  expect([shown.ok, await shown.text()]).toEqual([true, text]);
});
