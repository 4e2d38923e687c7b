/*
 * Checks the file storage through the client library: who may write, read, list, sign and remove,
 * and what is left on the disk. One backend serves these tests, and each makes new users whose
 * files lie under their own id, so the tests do not get in each other's way. Some checks look past
 * the library, into the `objects` folder, the database or a bare fetch. Two tests change what the
 * others share, the room for files and `fs.statfs`, and have to set it right at their end.
 */
import type { StatsFs } from 'node:fs';
import fs, { readdir } from 'node:fs/promises';
import path from 'node:path';

import { startBackend, type TestBackend } from './backend';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
}, 30_000);
afterAll(() => backend.stop());

const storedFiles = () => readdir(path.join(backend.backend.folder, 'objects'));
const text = async (blob: Blob | null) => blob && (await blob.text());

test('a file goes up, is replaced, listed, read back and removed by its owner', async () => {
  const { id, client } = await backend.newUser();
  const backups = client.storage.from('backups');
  const json = { contentType: 'application/json' };

  for (const day of ['2027-01-01', '2027-01-02']) {
    expect((await backups.upload(`${id}/${day}.json`, `"${day}"`, json)).error).toBeNull();
  }
  const again = await backups.upload(`${id}/2027-01-01.json`, '"again"', json);
  // Without `upsert` a name that is taken is a conflict, and the first file stays as it was.
  expect(again.error).toMatchObject({ statusCode: '409' });
  const replaced = await backups.upload(`${id}/2027-01-01.json`, '"newer"', { ...json, upsert: true });
  expect(replaced.error).toBeNull();

  const { data: files } = await backups.list(id, { limit: 50, sortBy: { column: 'name', order: 'desc' } });
  // The sizes include the quotes: ten characters of a date make 12 bytes, and `"newer"` makes 7,
  // which shows that the listing follows the replacement.
  expect(files).toMatchObject([
    { name: '2027-01-02.json', metadata: { size: 12, mimetype: 'application/json' } },
    { name: '2027-01-01.json', metadata: { size: 7 } },
  ]);
  // At the top there is only the folder of the user; a folder is no stored file and has no id.
  expect((await backups.list()).data).toMatchObject([{ name: id, id: null }]);
  expect(await text((await backups.download(`${id}/2027-01-01.json`)).data)).toBe('"newer"');

  // Even plain SQL from the test is refused, since removing a row alone would leave its bytes
  // behind.
  await expect(backend.db.query('delete from storage.objects')).rejects.toThrow('through the storage');
  expect((await backups.remove([`${id}/2027-01-01.json`])).data).toHaveLength(1);
  expect((await backups.download(`${id}/2027-01-01.json`)).error).toMatchObject({ statusCode: '404' });
});

test('overwrites at once leave one of the files, whole, and no bytes of the others', async () => {
  const { id, client } = await backend.newUser();
  const photos = client.storage.from('photos');
  const before = (await storedFiles()).length;
  // Each version is one letter 100,000 times over, so a mix of two versions or a part of one
  // equals none of them.
  const versions = ['a', 'b', 'c', 'd', 'e', 'f'].map((letter) => letter.repeat(100_000));

  const uploads = versions.map((version) => photos.upload(`${id}/perfil.jpg`, version, { upsert: true }));
  const downloads = versions.map(async () => {
    // Waits for the first upload to finish, so that there is something to read while the others
    // may still be writing.
    await Promise.race(uploads);
    return text((await photos.download(`${id}/perfil.jpg`)).data);
  });
  for (const { error } of await Promise.all(uploads)) expect(error).toBeNull();
  for (const seen of await Promise.all(downloads)) expect(versions.includes(seen ?? '')).toBe(true);

  // The name is taken and `upsert` is missing, so this is refused, and its bytes must not stay on
  // the disk either.
  expect((await photos.upload(`${id}/perfil.jpg`, 'refused')).error).not.toBeNull();
  // Six uploads and one refusal add a single file to those that were there before.
  expect(await storedFiles()).toHaveLength(before + 1);
});

test('an account that is full takes no more files until some are removed, and stops no other', async () => {
  const [full, other] = [await backend.newUser(), await backend.newUser()];
  const save = async ({ id, client }: typeof full, name: string) =>
    (await client.storage.from('photos').upload(`${id}/${name}`, 'x')).error;
  // Each file here is one byte, yet two fit into 150000 and a third does not, so a file counts for
  // far more than its content.
  await backend.db.query('update private.room set bytes_of_files = 150000');
  expect([await save(full, 'a.jpg'), await save(full, 'b.jpg')]).toEqual([null, null]);
  expect(await save(full, 'c.jpg')).toMatchObject({ statusCode: '403' });
  expect(await save(other, 'a.jpg')).toBeNull();
  await full.client.storage.from('photos').remove([`${full.id}/a.jpg`]);
  expect(await save(full, 'c.jpg')).toBeNull();
  // The room is one setting for every account, so it is widened again for the tests that follow.
  await backend.db.query('update private.room set bytes_of_files = 2e10');
});

test('a disk that is almost full takes no more files, so that records still find room', async () => {
  const { id, client } = await backend.newUser();
  const save = async () =>
    (await client.storage.from('photos').upload(`${id}/a.jpg`, 'x', { upsert: true })).error;
  // The method is replaced on the module object, so this reaches code that calls `statfs` through
  // that same object.
  const disk = jest.spyOn(fs, 'statfs');
  // Each value serves a single call, so `left` has to be called again before every upload.
  const left = (bavail: number) =>
    disk.mockResolvedValueOnce({ bsize: 4096, blocks: 1000, bavail } as StatsFs);
  // Of 1000 blocks, 100 free are 10 percent and too few, while 102 are enough: the limit lies
  // between the two.
  left(100);
  expect(await save()).toMatchObject({ statusCode: '403' });
  left(102);
  expect(await save()).toBeNull();
  disk.mockRestore();
});

test('nobody else reads, lists, overwrites or removes a file', async () => {
  const owner = await backend.newUser();
  const file = `${owner.id}/photo.jpg`;
  const photo = new Blob(['mine'], { type: 'image/jpeg' });
  expect((await owner.client.storage.from('photos').upload(file, photo)).error).toBeNull();

  // The second one is a client without any user, which must get the same answers as a stranger who
  // is logged in.
  for (const { client } of [await backend.newUser(), { client: backend.client() }]) {
    const photos = client.storage.from('photos');
    // Reading and signing answer 404, as if there were no such file, while writing over it is
    // refused with 403.
    expect((await photos.download(file)).error).toMatchObject({ statusCode: '404' });
    expect((await photos.createSignedUrl(file, 60)).error).toMatchObject({ statusCode: '404' });
    expect((await photos.list(owner.id)).data).toEqual([]);
    for (const upsert of [true, false]) {
      expect((await photos.upload(file, 'theirs', { upsert })).error).toMatchObject({ statusCode: '403' });
    }
    // Removing reports no failure; the empty list says that nothing was removed, and the last line
    // of the test confirms it.
    expect((await photos.remove([file])).data).toEqual([]);
  }
  expect(await text((await owner.client.storage.from('photos').download(file)).data)).toBe('mine');
});

test('a signed link needs no login, and opens that one file until it runs out', async () => {
  const { id, client } = await backend.newUser();
  const photos = client.storage.from('photos');
  await photos.upload(`${id}/a.txt`, 'a');
  await photos.upload(`${id}/b.txt`, 'b');
  const url = (await photos.createSignedUrl(`${id}/a.txt`, 60)).data!.signedUrl;

  expect(await (await fetch(url)).text()).toBe('a');
  // A lifetime of -1 seconds gives a link that is properly signed but already over.
  const expired = (await photos.createSignedUrl(`${id}/a.txt`, -1)).data!.signedUrl;
  // In turn: the signature of one file used for another, a signature that is cut short, none at
  // all, and one that has run out.
  for (const wrong of [url.replace('a.txt', 'b.txt'), url.slice(0, -2), url.replace(/\?.*/, ''), expired]) {
    expect((await fetch(wrong)).status).toBe(400);
  }
});

test('pictures of the public pages are open to everyone, other buckets are not', async () => {
  const { id, client } = await backend.newUser();
  const branding = client.storage.from('branding');
  const options = { contentType: 'image/png', cacheControl: '31536000' };
  await branding.upload(`${id}/logo.png`, new Uint8Array([137, 80]), options);

  const response = await fetch(branding.getPublicUrl(`${id}/logo.png`).data.publicUrl);
  expect(response.headers.get('content-type')).toBe('image/png');
  // The number given at the upload comes back as the lifetime in the cache.
  expect(response.headers.get('cache-control')).toBe('max-age=31536000');
  expect([...new Uint8Array(await response.arrayBuffer())]).toEqual([137, 80]);

  await client.storage.from('photos').upload(`${id}/logo.png`, 'private');
  // The public form of an address can be built for any bucket, so the refusal has to come from the
  // server.
  expect(
    (await fetch(client.storage.from('photos').getPublicUrl(`${id}/logo.png`).data.publicUrl)).status,
  ).toBe(400);
});

// The last one names two types and begins like a picture, so looking only at its start would not
// be enough.
test.each(['text/html', 'image/svg+xml', 'image/png, text/html'])(
  '%s never runs in a browser',
  async (contentType) => {
    const { id, client } = await backend.newUser();
    const photos = client.storage.from('photos');
    await photos.upload(`${id}/page`, '<script>alert(1)</script>', { contentType });
    const { headers } = await fetch((await photos.createSignedUrl(`${id}/page`, 60)).data!.signedUrl);
    // The file is saved instead of shown, and `nosniff` keeps the browser from guessing another
    // type from the content.
    expect(headers.get('content-disposition')).toBe('attachment');
    expect(headers.get('x-content-type-options')).toBe('nosniff');
  },
);

test('what the bucket does not take is refused', async () => {
  const { id, client } = await backend.newUser();
  const refusal = async (bucket: string, name: string, body: string | Uint8Array, contentType: string) =>
    (await client.storage.from(bucket).upload(name, body, { contentType })).error;

  expect(await refusal('branding', `${id}/x.html`, 'x', 'text/html')).toMatchObject({ statusCode: '415' });
  // One byte more than 10 MiB, which is 10,485,760.
  const large = new Uint8Array(10_485_761);
  expect(await refusal('photos', `${id}/x.jpg`, large, 'image/jpeg')).toMatchObject({ statusCode: '413' });
  expect(await refusal('nowhere', `${id}/x`, 'x', 'text/plain')).toMatchObject({ statusCode: '404' });
  // Decoded, `..%2Fother` is `../other`, which leads out of the folder of the user, so the name
  // itself is refused.
  expect(await refusal('photos', `${id}/..%2Fother/x`, 'x', 'text/plain')).toMatchObject({
    statusCode: '400',
  });
});

test('a request that names no list of files costs nobody else the database', async () => {
  const headers = { apikey: backend.key, 'content-type': 'application/json' };
  // `prefixes` has to be a list; the number makes the request fail halfway.
  const request = { method: 'DELETE', headers, body: '{"prefixes":5}' };
  expect((await fetch(`${backend.url}/storage/v1/object/photos`, request)).status).toBe(500);
  // This has to be answered as usual, which it would not be if the failed request still held the
  // database.
  expect((await backend.client().storage.from('photos').list()).data).toEqual([]);
});
