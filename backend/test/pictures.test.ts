/*
 * Checks over plain HTTP what a business shows without a login: its photo, the pictures of its
 * catalog and the manifest with which a phone keeps its page. One backend is started for these
 * tests, and each test opens a business of its own in it. Settings are changed through that
 * business, and the outcome is read with bare fetches that carry no key.
 */
import { startBackend, type TestBackend } from './backend';
import { openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

const photoOf = (content: string) => `data:image/jpeg;base64,${Buffer.from(content).toString('base64')}`;
const open = (address: string) => fetch(new URL(address, backend.url));

test('a photo has an address that gives its bytes to everybody, and another one when it changes', async () => {
  const business = await openBusiness(backend, { photo: photoOf('first') });
  const address = async () => (await business.ask('get_public_agenda'))!.photo!;
  const first = await address();
  const answer = await open(first);
  expect(answer.headers.get('content-type')).toBe('image/jpeg');
  expect(answer.headers.get('cache-control')).toContain('immutable');
  expect(await answer.text()).toBe('first');

  await business.set({ photo: photoOf('second') });
  // The bytes are answered as immutable, so a browser need not ask for them again; a new photo is
  // seen only because its address is new.
  expect(await address()).not.toBe(first);
  await business.set({ photo: 'data:image/svg+xml;base64,PHN2Zz4=' });
  // SVG is not given out as a photo: whatever the agenda names now, fetching it ends in 404.
  expect((await open(await address())).status).toBe(404);
});

test('of the products only those in the catalog show their pictures', async () => {
  const business = await openBusiness(backend, { vitrine: { catalog: true, catalog_hidden: ['secreto'] } });
  const product = { price: 5, photo: photoOf('cake'), updated_at: 1 };
  await business.client
    .from('products')
    .insert(['bolo', 'secreto'].map((id) => ({ ...product, id })))
    .throwOnError();
  const status = async (id: string) => (await open(`/functions/v1/picture/${business.slug}/${id}`)).status;
  // `%00` decodes to a NUL character, which Postgres cannot hold in a text; it has to end as a
  // plain 404, not as a failed query.
  expect([await status('bolo'), await status('secreto'), await status('%00')]).toEqual([200, 404, 404]);
  await business.set({ vitrine: { catalog: false } });
  // `bolo` was never hidden, so this 404 comes from the catalog as a whole being off.
  expect(await status('bolo')).toBe(404);
});

test('a phone can keep the page of a business among its apps', async () => {
  const { slug } = await openBusiness(backend, { photo: photoOf('me'), brand_color: '#aa0000' });
  const answer = await open(`/m/${slug}.webmanifest`);
  const manifest = await answer.json();
  expect(manifest).toMatchObject({ name: 'Studio Ana', start_url: `/p/${slug}`, theme_color: '#aa0000' });
  expect((await open(manifest.icons[0].src)).headers.get('content-type')).toBe('image/svg+xml');
  expect((await open('/m/nobody.webmanifest')).status).toBe(404);
});
