/*
 * Takes one logo from being chosen without a network through upload and replacement to its
 * removal, against a test backend. The variable profile plays the stored profile, and derive
 * patches whatever it holds at that moment, so the test can change it in the middle of an upload.
 * Each step builds on the one before.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';
import { newDevice } from '@/lib/data/testing/devices';

import { DEFAULT_STYLE, type PageStyle, type StyleImage } from '../pageStyle';
import type { Profile } from '../records';

import { removeStyleImage, uploadWaiting } from './upload';

jest.mock('@/native/settings', () => ({ settings: { publicBase: 'http://localhost' } }));
// The first four bytes make sniffMime say PNG, hence the .png path and image/png below; the fifth
// gives the length of 5.
jest.mock('@/native/pictureCache', () => ({ cacheBytes: async () => Uint8Array.of(137, 80, 78, 71, 1) }));

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

const waiting: StyleImage = { local: 'logo_1', path: null, url: null, w: 512, h: 256, luma: null };

test('a logo chosen offline is on the web after a sync, unless another one took its place', async () => {
  const user = await backend.newUser();
  const { client, network } = await newDevice(backend, user);
  let profile = { pageStyle: { ...DEFAULT_STYLE, logo: waiting } } as Profile;
  const derive = async (patch: (now: Profile) => Partial<Profile>) =>
    void (profile = { ...profile, ...patch(profile) });
  const upload = (style: PageStyle) => uploadWaiting(client, user.id, style, derive);
  const chosen = profile.pageStyle!;

  // A failed upload isn't counted and leaves the logo without a url, so the next call tries it
  // again.
  network.left = 0;
  expect(await upload(chosen)).toBe(0);
  network.left = Infinity;
  // Not awaited yet: the headline below is set before derive runs, and has to survive it.
  const sent = upload(chosen);
  // Typed while the picture is on its way.
  profile = { ...profile, pageStyle: { ...chosen, headline: 'Oi' } };
  expect(await sent).toBe(1);
  const { headline, logo } = profile.pageStyle!;
  expect([headline, logo?.local, logo?.path]).toEqual([
    'Oi',
    'logo_1',
    expect.stringMatching(/logo-\w+\.png$/),
  ]);
  const shown = await fetch(logo!.url!);
  expect([shown.headers.get('content-type'), (await shown.arrayBuffer()).byteLength]).toEqual([
    'image/png',
    5,
  ]);

  // The upload still gets the old style with logo_1, while the profile already holds logo_2, so
  // derive must change nothing.
  profile = { ...profile, pageStyle: { ...chosen, logo: { ...waiting, local: 'logo_2' } } };
  await upload(chosen);
  expect(profile.pageStyle!.logo).toEqual({ ...waiting, local: 'logo_2' });

  await removeStyleImage(client, logo!);
  expect((await fetch(logo!.url!)).ok).toBe(false);
});
