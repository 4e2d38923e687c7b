/*
 * Runs the syncing of attachment contents between simulated phones of one user against a test
 * backend. A phone has its own database, two in-memory content files and a network that can be
 * cut, while the phones of a test share the user's rows and the bucket `photos`. Contents go up
 * first, then the list travels, then the other phone fetches what the list names. The tests move
 * the clock instead of waiting, since deletions, refusals and a full device are judged by elapsed
 * time.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { newDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';
import { memoryFile } from '@/lib/data/testing/sql';
import { EXPENSES } from '@/lib/negocio/rows';

import { mediaOperations, type NewMedia } from './mediaOperations';
import { createMediaStore } from './mediaStore';
import { deletedMedia } from './mediaTomb';
import { MEDIA } from './rows';
import { receive, syncPhotos } from './syncPhotos';

// `addPhoto` gets its picture from here, so that no camera or gallery is needed.
jest.mock('./pick', () => ({
  pickAttachment: async () => ({ data: 'data:image/jpeg;base64,AA==', mime: 'image/jpeg', size: 1 }),
}));

// Ten real megabytes would keep the whole process busy.
jest.mock('./attachments', () => ({
  ...jest.requireActual<object>('./attachments'),
  MAX_ATTACHMENT_BYTES: 1000,
}));

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());
// Also gives back the real clock after `pass`, and the real `fetch`.
afterEach(() => jest.restoreAllMocks());

/**
 * One device of the user, with its own storage. `media` holds what was attached here and `fetched`
 * what came from the backend; the second callback puts an empty file in place of the named one.
 * Messages land in `told` and their undo functions in `undo`, so that a test can read the one and
 * call the other.
 */
async function phone(user: TestUser) {
  const device = await newDevice(backend, user);
  const files = { media: await memoryFile(), fetched: await memoryFile() };
  const contents = createMediaStore(
    async (file) => files[file].open(),
    async (file) => void (files[file] = await memoryFile()),
  );
  const media = await openDocuments(device, MEDIA);
  const { account, client, network, saveClient, deleteClient } = device;
  const undo: (() => unknown)[] = [];
  const told: string[] = [];
  return {
    account,
    client,
    network,
    saveClient,
    deleteClient,
    files,
    contents,
    media,
    undo,
    told,
    expenses: await openDocuments(device, EXPENSES),
    ...mediaOperations(media, contents, account, (message, options) => {
      told.push(message);
      if (options?.undo) undo.push(options.undo);
    }),
    // The order matters: the first run uploads and sets `storagePath`, without which the list
    // holds a record back. Gives the count of the last run alone; if the first one throws, the
    // list is not synced.
    async sync() {
      await syncPhotos({ account, media, contents }, client);
      await media.sync();
      // What the list brought is fetched by the next run.
      return syncPhotos({ account, media, contents }, client);
    },
  };
}

/**
 * A small attachment whose content can be told from others by its text. `size` counts the letters
 * before encoding, which is the number of bytes for plain ASCII.
 */
const photo = (text: string, given: Partial<NewMedia> = {}): NewMedia => ({
  ownerType: 'client',
  ownerId: 'c',
  kind: 'foto',
  data: `data:image/jpeg;base64,${btoa(text)}`,
  mime: 'image/jpeg',
  size: text.length,
  ...given,
});

/**
 * Moves the clock ahead and stops it there. Calls add up, because `Date.now()` already gives the
 * moved time: `pass(6)` and then `pass(12)` end 18 minutes after the start.
 */
const pass = (minutes: number) => {
  const now = Date.now() + minutes * 60_000;
  jest.spyOn(Date, 'now').mockReturnValue(now);
};

// The receipt's record must stay hidden from the second phone until its content is in the bucket,
// even when the list itself gets through first.
test('an expense and its receipt, taken without a network, are on the second phone later', async () => {
  const user = await backend.newUser();
  const [mine, other] = [await phone(user), await phone(user)];
  const expense = mine.expenses.save({
    date: '2027-01-04',
    value: 45.9,
    category: 'Taxas',
    description: '',
    nfeKey: '123',
  });
  const receipt = photo('receipt', { ownerType: 'expense', ownerId: expense.id, kind: 'nota' });
  const { id } = await mine.addMediaData(receipt);
  mine.network.left = 0;
  await expect(mine.sync()).rejects.toThrow('fetch failed');
  // A list that says more than can be opened would look like lost photos.
  mine.network.left = Infinity;
  await mine.media.sync();
  expect([await other.sync(), other.media.rows()]).toEqual([0, {}]);

  await mine.sync();
  await mine.expenses.sync();
  await other.expenses.sync();
  expect(await other.sync()).toBe(1);
  expect(other.media.current()).toMatchObject([{ id, ownerId: expense.id, kind: 'nota' }]);
  expect(await other.contents.readMedia(id)).toBe(receipt.data);
  // Half a key finds no receipt: it stays where it was typed.
  expect(other.expenses.current()).toEqual([{ ...expense, nfeKey: null, nfeUrl: null }]);
  // The content is on the phone by now, so nothing is fetched twice.
  expect(await other.sync()).toBe(0);
});

test('a deletion can be undone; after a while nothing is left of it anywhere', async () => {
  const user = await backend.newUser();
  const [mine, other] = [await phone(user), await phone(user)];
  const stored = async () =>
    (await user.client.storage.from('photos').list(user.id)).data?.map(({ name }) => name);
  const { id } = await mine.addMediaData(photo('before'));
  await mine.sync();
  await other.sync();

  await mine.removeMedia(id);
  await mine.sync();
  await other.sync();
  // The record is gone here, but the content was stored less than five minutes ago and is spared,
  // as is the file in the bucket. That is why undoing can bring everything back.
  expect(other.media.current()).toEqual([]);
  await mine.undo[0]!();
  await mine.sync();
  await other.sync();
  expect([other.media.current().length, await stored()]).toEqual([1, [`${id}.jpg`]]);

  await mine.removeMedia(id);
  // Six minutes are past the five for which a deletion can be undone, so the next sync may remove
  // the content for good.
  pass(6);
  for (const device of [mine, other]) {
    await device.sync();
    await device.sync();
    expect(await device.contents.listMedia()).toEqual([]);
  }
  // The mark of the deletion has to go too, once the file is out of the bucket.
  expect([await stored(), deletedMedia(mine.account.keys)]).toEqual([[], {}]);
});

// Covers both ways in which a photo belongs to a client: directly by `ownerId`, and through a
// visit by `clientId`. The photo of client `d` must survive.
test('a deleted client takes the photos along, once nobody can undo it', async () => {
  const user = await backend.newUser();
  const [mine, other] = [await phone(user), await phone(user)];
  await mine.saveClient({ id: 'c', name: 'Ana', phone: '' });
  await mine.addMediaData(photo('hers'));
  await mine.addMediaData(photo('of a visit', { ownerType: 'appointment', ownerId: 'v', clientId: 'c' }));
  const kept = await mine.addMediaData(photo('of another', { ownerId: 'd' }));
  await mine.sync();
  await other.sync();

  await mine.deleteClient('c');
  await mine.sync();
  // The client's deletion is still fresh, so the photos keep their records for now.
  expect(mine.media.current()).toHaveLength(3);
  // Two rounds are needed. After 6 minutes the client's deletion is old enough for the photos to
  // be marked as deleted; these marks must age five minutes themselves, which they have in the
  // second round, 12 minutes later.
  for (let times = 1; times <= 2; times++) {
    pass(6 * times);
    for (const device of [mine, other]) await device.sync();
  }
  for (const device of [mine, other])
    expect((await device.contents.listMedia()).map(({ id }) => id)).toEqual([kept.id]);
  const { data } = await user.client.storage.from('photos').list(user.id);
  expect(data?.map(({ name }) => name)).toEqual([`${kept.id}.jpg`]);
});

test('one that the backend refuses stops no other, and is told once', async () => {
  const user = await backend.newUser();
  const [mine, other] = [await phone(user), await phone(user)];
  await mine.addMediaData(photo('small'));
  // One byte above the mocked limit of 1000. Being attached last, it is tried first, so the small
  // one gets through only if the refusal does not end the loop.
  const large = await mine.addMediaData(photo('x'.repeat(1001)));
  await expect(mine.sync()).rejects.toThrow('Anexo maior que 10 MB não sincroniza.');
  // The refusal was thrown before `sync` came to the list, so the record of the small photo is
  // sent here.
  await mine.media.sync();
  expect(await other.sync()).toBe(1);
  // No error this time: what was refused is left alone for twelve hours, yet its content stays on
  // the phone.
  expect(await mine.sync()).toBe(0);
  expect(await mine.contents.readMedia(large.id)).toBeTruthy();
});

// Such trouble must not be taken for a refusal, which would keep the photo back for twelve hours.
// The very next sync has to send it.
test('one that the storage had trouble with goes with the next sync', async () => {
  const mine = await phone(await backend.newUser());
  await mine.addMediaData(photo('small'));
  const trouble = { statusCode: '544', error: 'DatabaseError', message: 'read-only transaction' };
  jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValueOnce(new Response(JSON.stringify(trouble), { status: 400 }));
  await expect(mine.sync()).rejects.toThrow('read-only');
  await mine.sync();
  expect(mine.media.current()).toMatchObject([{ storagePath: expect.any(String) }]);
});

test('what the device does not keep is told, and shows nowhere', async () => {
  const mine = await phone(await backend.newUser());
  const request = { ownerType: 'client', ownerId: 'c', kind: 'foto', source: 'camera' } as const;
  await mine.addPhoto(request);
  // From here on the file for own attachments takes nothing more, so the second photo fails.
  mine.files.media.killAfter(0);
  await mine.addPhoto(request);
  expect(mine.told).toEqual(['Foto anexada.', expect.stringMatching(/^O aparelho não guardou o arquivo/)]);
  expect(mine.media.current()).toHaveLength(1);
});

test('photos that take the last room give it back, and are fetched only when somebody looks at them', async () => {
  const user = await backend.newUser();
  const [mine, other] = [await phone(user), await phone(user)];
  const [first, second] = [await mine.addMediaData(photo('1')), await mine.addMediaData(photo('2'))];
  await mine.sync();
  // Brings the list alone; the contents of the two photos are still to be fetched.
  await other.media.sync();
  await other.contents.listMedia();
  const own = await other.addMediaData(photo('not sent yet'));
  // The first one fits in.
  other.files.fetched.killAfter(3);
  // Enough for the whole test; what is missing from 1000 later tells how many requests were made.
  other.network.left = 1000;
  await other.sync();
  const kept = async () => (await other.contents.listMedia()).map(({ id }) => id);
  // The second photo found no room, which made the phone drop the first one as well. The unsent
  // photo lies in the other file and exists nowhere else, so it must remain.
  expect(await kept()).toEqual([own.id]);

  const requests = () => 1000 - other.network.left;
  pass(24 * 60);
  await other.sync();
  const before = requests();
  const item = other.media.current().find(({ id }) => id === first.id)!;
  // Opening a photo costs one request and shows it, but does not store it: the phone was full only
  // a day ago.
  expect(await receive(other, other.client, item)).toBe(photo('1').data);
  expect([await kept(), requests() - before]).toEqual([[own.id], 1]);
  // Now more than the 30 days have passed, and a sync may fetch both photos again.
  pass(31 * 24 * 60);
  await other.sync();
  expect((await kept()).sort()).toEqual([own.id, first.id, second.id].sort());
});
