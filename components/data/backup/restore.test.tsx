/*
 * Runs backups and restores from end to end on phones that live in memory, with the native
 * database and file writing replaced by mocks. A phone keeps its data outside the opened account,
 * so the app can start on it again, and a business is a phone filled with documents, plain keys, a
 * profile and a photo. Its save turns the account into JSON, its restore takes such JSON through
 * reading, keeping the photos and writing the records, and its state gives what is there
 * afterwards for comparison. The written pieces are shared by the phones, so two saves must not
 * overlap.
 */
import '@/components/home/Providers'; // with it come the stores of every kind
import type { Account } from '@/lib/data/account';
import type { BackupFile } from '@/lib/data/backup/backupFile';
import { isBackupKey } from '@/lib/data/backup/backupKeys';
import { keepContents } from '@/lib/data/backup/keepContents';
import { buildFullBackup, makeFullBackup } from '@/lib/data/backup/makeBackup';
import { fileOf, readBackup, type Found } from '@/lib/data/backup/readBackup';
import { restoreBackup } from '@/lib/data/backup/restoreBackup';
import { saveBackupFile } from '@/lib/data/backup/saveBackupFile';
import { filled, SHAPES } from '@/lib/data/backup/shapes';
import { writeDocuments } from '@/lib/data/documents/documents';
import { SYNCED_KEYS } from '@/lib/data/documents/syncedStore';
import { createMediaStore } from '@/lib/data/media/mediaStore';
import { createOperations } from '@/lib/data/records/operations';
import { createStore } from '@/lib/data/records/store';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { presetFor } from '@/lib/perfil/kits/presets';
import { createProfileStore } from '@/lib/perfil/profileStore';
import type { Profile } from '@/lib/perfil/records';

// The accounts here run on memoryFile, so the native module only has to be importable.
jest.mock('@/native/sql', () => ({ openSql: jest.fn(), deleteSql: jest.fn() }));

/**
 * Jest lifts the mock below above the imports and lets its factory use outer variables only if
 * their names begin with mock. The array is touched when write runs, by which time it has its
 * value.
 */
const mockWritten: string[] = [];
jest.mock('@/native/longFile', () => ({
  createLongFile: async () => ({
    write: async (piece: string) => void mockWritten.push(piece),
    share: async () => undefined,
    drop: async () => undefined,
  }),
}));

/**
 * A step that never throws, so the work is never stopped.
 */
const goOn: (part: number) => void = () => undefined;

/** A phone with its files, on which the app can be started again. */
async function phone(userId = 'ana') {
  // The database file and the key entries are made once per phone, and start opens an account on
  // these same two. What one start has written is thus there for the next, as after closing the
  // app.
  const [file, entries] = [await memoryFile(), new Map<string, string>()];
  const photos = { media: await memoryFile(), fetched: await memoryFile() };
  const start = () => openAccount(userId, file, entries);
  const contents = createMediaStore(
    async (file) => photos[file].open(),
    async () => undefined,
  );
  // The backup goes through JSON text, so a field that is undefined is missing from what is read.
  // Only keepContents gets the given step, and restoreBackup begins after it has ended: a step
  // that throws stops the restore before any record is written. The cast does not check that the
  // reader accepted the file.
  const restore = async (backup: unknown, mode: 'merge' | 'replace', step = goOn) => {
    const found = (await readBackup(fileOf(JSON.stringify(backup)), goOn)) as Found & { kind: 'backup' };
    return restoreBackup(await start(), await keepContents(found, contents, step), mode);
  };
  return {
    file,
    start,
    contents,
    restore,
    async save() {
      // Pieces of an earlier save, also one from another phone, would otherwise stand in front of
      // this file and break its JSON.
      mockWritten.length = 0;
      const readMedia = ({ id }: { id: string }) => contents.readMedia(id);
      await saveBackupFile(await makeFullBackup(await start()), { readMedia, step: goOn });
      const backup = JSON.parse(mockWritten.join('')) as BackupFile;
      // The file is written piece by piece, yet must equal, character for character, what
      // JSON.stringify gives for the whole.
      expect(mockWritten.join('')).toBe(JSON.stringify(backup));
      return backup;
    },
    // Blanks the time of export, so that two states taken at different moments can be equal.
    async state() {
      const { media, stores, ...backup } = await makeFullBackup(await start());
      return { media, stores, ...backup, exportedAt: '' };
    },
  };
}

const PHOTO = 'data:image/jpeg;base64,AAAA';
/**
 * Both lie seconds after the start of 1970, so whatever a test changes while it runs is later than
 * the records of the backup.
 */
const TIMES = { createdAt: 1000, updatedAt: 2000 };
const client = (id: string) => ({
  ...TIMES,
  id,
  name: `Name of ${id}`,
  phone: '11 98765-4321',
  service: '',
  avgValue: 0,
  frequencyDays: 30,
  notes: '',
});
const visit = (id: string, clientId: string) => ({
  ...TIMES,
  id,
  clientId,
  date: '2027-03-01',
  time: '10:00',
  service: 'Corte',
  value: 50,
  status: 'Realizado' as const,
  payment: 'Pago' as const,
});
/**
 * Fields for kinds whose records need more than an id and times; business spreads them into its
 * documents.
 */
const SPECIAL: Record<string, object> = {
  media: { ownerType: 'client', ownerId: 'c1', kind: 'foto', mime: 'image/jpeg', storagePath: 'ana/x.jpg' },
  expenses: { date: '2027-03-01', value: 12.5 },
  packages: { clientId: 'c1', name: 'Dez sessões' },
};

/**
 * The profile has to be loaded before it is changed, as the new fields are laid over those it
 * already has.
 */
async function changeProfile(account: Account, fields: Partial<Profile>): Promise<void> {
  const profile = createProfileStore(account, () => undefined);
  await profile.load();
  profile.change((now) => ({ ...now, ...fields }));
  await profile.derive((now) => now); // ends once it is kept
}

/** A phone on which a business runs, with something of every kind. */
async function business() {
  const device = await phone();
  const account = await device.start();
  const lists = { clients: [client('c1'), client('c2')], appointments: [visit('v1', 'c1')] };
  await createOperations(createStore(account)).importAll(lists, false);
  for (const key of SYNCED_KEYS) {
    // The ids go against the alphabet, so a restore that sorted by id would fail the comparison.
    // Quotes, an accent, an emoji, a fraction and a null are there to go through JSON unharmed.
    const given = ['b', 'a'].map((id) => ({
      ...TIMES,
      ...SPECIAL[key],
      id: `${key} ${id}`,
      lines: [{ id: 'l', text: 'Ação "x" 🙂', amount: 0.1 }],
      nothing: null,
    }));
    // Fills in the defaults of the kind beforehand; fields added only by the restore would make
    // the two phones differ.
    const documents = filled(given, SHAPES[key]) as typeof given;
    await account.sql.transaction((tx) =>
      writeDocuments(
        tx,
        key,
        documents.map((document) => ({
          id: document.id,
          record: document,
          at: document.updatedAt,
          toEnd: false,
        })),
      ),
    );
  }
  // Values are kept as JSON text, hence the quotes within quotes. Of the two waiting messages the
  // e-mail is the one that a restore leaves out.
  await account.keys.write({
    till: '{"open":true}',
    auto_backup_freq: '"mensal"',
    last_sync_ok: '5',
    outbox: JSON.stringify([
      { id: 'chat', kind: 'whatsapp' },
      { id: 'mail', kind: 'email' },
    ]),
  });
  const booking = { slug: 'studio' } as Profile['booking'];
  const rotation = { order: [null, 'bia'] };
  await changeProfile(account, { name: 'Studio', photo: 'data:x', onboarded: true, booking, rotation });
  // The id is that of the first kind's document, put together above as key, space and letter. The
  // document called media b gets no contents, so the business also has a photo that cannot be
  // read.
  await device.contents.putMedia('media a', PHOTO);
  return device;
}

/**
 * A replacer that returns undefined drops the field, at any depth. Two states can then be compared
 * without the times at which records were last written.
 */
const withoutTimes = (value: unknown): unknown =>
  JSON.parse(JSON.stringify(value, (name, part: unknown) => (name === 'updatedAt' ? undefined : part)));

test('everything that is saved comes back on another phone, store by store', async () => {
  const old = await business();
  const backup = await old.save();
  for (const key of SYNCED_KEYS) {
    // Media, expenses and packages lie at the top of the file, the other kinds under stores. The
    // key stands in the compared list so that a failure tells which kind it was.
    const list = (backup.stores?.[key] ?? backup[key as 'media']) as object[];
    expect([key, list.length, backup.counts?.[key]]).toEqual([key, 2, 2]);
  }
  expect(Object.keys(backup.stores!).filter((key) => !isBackupKey(key))).toEqual([]);

  const next = await phone();
  // Two documents for each kind under stores, which leaves out the three at the top of the file,
  // and one item more.
  expect(await next.restore(backup, 'replace')).toBe(2 * (SYNCED_KEYS.size - 3) + 1);
  const [before, after] = [withoutTimes(await old.state()), withoutTimes(await next.state())] as BackupFile[];
  expect(await next.contents.readMedia('media a')).toBe(PHOTO);
  expect(after!.clients).toEqual(before!.clients);
  // What waited to be sent by itself has long been sent.
  expect(after!.stores).toEqual({ ...before!.stores, outbox: [{ id: 'chat', kind: 'whatsapp' }] });
  expect(after!.profile).toEqual({ ...before!.profile, booking: undefined }); // its address is another account's
  expect([after!.packages, after!.expenses]).toEqual([before!.packages, before!.expenses]);
  // Both documents come back, also the one whose contents the old phone did not have.
  expect(after!.media).toHaveLength(2);
});

test('what came after a backup goes when it replaces everything, also where it had none of the kind', async () => {
  // The second phone is empty, so its backup has no records to put in the place of those of the
  // business.
  const [device, before] = [await business(), await phone()];
  await device.restore(await before.save(), 'replace');
  const { clients, stores } = await device.state();
  // Stores hold single values beside lists, such as the till; only lists that still have entries
  // count as left over.
  const left = Object.entries(stores!).filter(([, list]) => Array.isArray(list) && list.length > 0);
  expect([clients, left]).toEqual([[], []]);
});

// Each row spoils one thing and leaves the rest valid. The undefined date disappears on the way
// through JSON, so that visit arrives without the field.
test.each([
  ['a client without a name', { clients: [{ id: 'x' }], appointments: [] }],
  ['a visit without a day', { clients: [], appointments: [{ ...visit('v', 'c1'), date: undefined }] }],
  ['a list that is none', { clients: [], appointments: [], stores: { loja_products: { id: 'x' } } }],
  ['goods without an id', { clients: [], appointments: [], stores: { loja_products: [{ name: 'Gel' }] } }],
  ['a text for payments', { clients: [], appointments: [{ ...visit('v', 'c1'), parts: 'x' }] }],
  ['nothing among payments', { clients: [], appointments: [{ ...visit('v', 'c1'), parts: [null] }] }],
  [
    'a number for a question',
    { clients: [{ ...client('c'), formAnswers: [{ questions: 1 }] }], appointments: [] },
  ],
  [
    'a list for a table',
    { clients: [], appointments: [], stores: { loja_team: [{ id: 'x', payouts: [] }] } },
  ],
  ['a text for tabs', { clients: [], appointments: [], stores: { comandas: 'x' } }],
  ['a text for coupons', { clients: [], appointments: [], profile: { coupons: 'x' } }],
])('a damaged backup changes nothing: %s', async (_, damaged) => {
  const device = await business();
  const before = await device.state();
  // Whichever stage of the restore refuses the file, the person reads the same words, and the
  // whole state must equal the one taken before.
  await expect(device.restore({ app: 'velmora', ...damaged }, 'replace')).rejects.toThrow(
    'O backup tem registros incompletos. Nada foi alterado.',
  );
  expect(await device.state()).toEqual(before);
});

test('what a record lacks is there where screens take it for given', async () => {
  const device = await phone();
  // One record of every kind with nothing but an id and a null. The three kinds taken out on the
  // next line do not belong under stores.
  const stores = Object.fromEntries([...SYNCED_KEYS].map((key) => [key, [{ id: 'x', split: null }]]));
  const { media: _media, expenses: _expenses, packages: _packages, ...others } = stores;
  const clients = [{ id: 'c', name: 'Ana', phone: '', formAnswers: [{ id: 'f' }], returnLog: null }];
  const profile = { templates: { vaga: 'Vem!' }, coupons: [{ code: 'A' }], vitrine: { whatsapp: true } };
  await device.restore({ app: 'velmora', profile, clients, appointments: [], stores: others }, 'merge');
  const now = await device.state();
  // A bare sale gets an empty list of items and a total of 0, a bare team member an empty table of
  // payouts and a creation time.
  expect(now.stores).toMatchObject({
    loja_sales: [{ items: [], total: 0, method: '' }],
    loja_team: [{ payouts: {}, createdAt: expect.any(Number) }],
  });
  // A null where a field may be absent is dropped rather than kept, as with returnLog and split.
  expect([now.clients[0]!.returnLog, now.stores!.fin_bills]).toEqual([
    undefined,
    [expect.not.objectContaining({ split: null })],
  ]);
  expect(now.clients).toMatchObject([{ frequencyDays: 30, formAnswers: [{ questions: [], answers: {} }] }]);
  // Defaults go in beside what the backup has: the given text for vaga stays, while vitrine gains
  // its empty list.
  expect(now.profile).toMatchObject({ vitrine: { packages: [] }, templates: { vaga: 'Vem!' } });
  expect(now.profile.templates!.lembrete).not.toBe('');
});

test('a file of the first versions, with a photo and a document that only their contents tell apart', async () => {
  const device = await phone();
  const owner = { ownerType: 'client', ownerId: 'c1', createdAt: 1000 };
  // Neither entry has a mime field. It has to come from the beginning of the data, so that
  // data:application/pdf;base64 gives application/pdf.
  const media = [
    { ...owner, id: 'a', kind: 'foto', data: 'data:image/jpeg;base64,AAAA' },
    { ...owner, id: 'b', kind: 'doc', data: 'data:application/pdf;base64,AAAA' },
  ];
  await device.restore(
    { app: 'velmora', version: 2, clients: [client('c1')], appointments: [], media },
    'merge',
  );
  expect((await device.state()).media).toMatchObject([{ mime: 'image/jpeg' }, { mime: 'application/pdf' }]);
});

test('attachments as long as they may be come back from the pieces in which a file is read', async () => {
  // From nothing to 14 times 1,048,576 characters, 14,680,064 in all, and in no order of size.
  const lengths = [0, 1, 3, 5, 2, 14].map((megabytes) => megabytes * 2 ** 20);
  // Each name looks like the start of a data field and ends in backslashes, 2 for the second entry
  // and 10 for the last, which JSON doubles. A reader that looks for the field or for a closing
  // quote too simply would cut in the wrong place. The contents repeat a digit of their own, so
  // mixed-up attachments show.
  const media = lengths.map((length, index) => ({
    ...SPECIAL.media,
    id: `m${index}`,
    name: `"data":"${'\\\\'.repeat(index)}`,
    data: `data:image/jpeg;base64,${String(index).repeat(length)}`,
  }));
  const device = await phone();
  await device.restore({ app: 'velmora', clients: [], appointments: [], media }, 'replace');
  // Compared outside expect, so that a failure prints false instead of megabytes of text.
  for (const { id, data } of media) expect((await device.contents.readMedia(id)) === data).toBe(true);
});

test('a restore that is stopped among the photos changes nothing', async () => {
  const backup = await (await business()).save();
  const device = await phone();
  // Lets the first call pass if nothing is done yet, and throws as soon as part of the photos is.
  const stop = (part: number) => {
    if (part > 0) throw new Error('Enough');
  };
  await expect(device.restore(backup, 'replace', stop)).rejects.toThrow('Enough');
  // No photo stays behind from the part that was done, and the records were never reached.
  expect(await device.contents.listMedia()).toEqual([]);
  expect((await device.state()).clients).toEqual([]);
});

test('a phone that dies while it restores has all of the backup, or what it had', async () => {
  const backup = await (await business()).save();
  const full = withoutTimes(backup.stores) as Record<string, unknown>;
  // From a death almost at once to none at all, so that both outcomes can occur.
  for (const steps of [1, 20, 100, Infinity]) {
    const device = await phone();
    const account = await device.start();
    await account.keys.set('till', '"mine"');
    // Set after the account is open and has its own till, so the steps count from the restore. For
    // the same reason restoreBackup is called directly, not through the phone's restore, which
    // would start the app first.
    device.file.killAfter(steps);
    const isDone = await restoreBackup(account, backup, 'replace').then(
      () => true,
      () => false,
    );
    // Starts the app again on the same file, as after the crash. Either both clients and the till
    // of the backup are there, or no client and the till that was set here; a mixture fails.
    const { stores, clients } = await device.state();
    expect([steps, clients.length, stores?.till]).toEqual([
      steps,
      ...(isDone ? [2, full.till] : [0, 'mine']),
    ]);
  }
});

test('joining adds what is missing, keeps what changed later here, and deletes nothing', async () => {
  const device = await business();
  const backup = await device.save();
  const account = await device.start();
  const { saveClient, deleteClient } = createOperations(createStore(account));
  // Three changes after the backup: c1 is newer here, c2 is gone, and one client is unknown to the
  // backup. Joining keeps the first, brings back the second and leaves the third.
  await saveClient({ id: 'c1', name: 'Changed here' });
  await deleteClient('c2');
  await saveClient({ name: 'New here', phone: '' });
  await account.keys.write({ till: '"mine"', auto_backup_freq: null });

  // The empty media list must not remove the two that are here, and the other name must not
  // replace Studio.
  await device.restore({ ...backup, profile: { name: 'Other' }, media: [] }, 'merge');
  const { clients, media, profile, stores } = await device.state();
  expect(clients.map(({ name }) => name)).toEqual(['Changed here', 'Name of c2', 'New here']);
  expect(media).toHaveLength(2);
  // The till set here stays, whereas the frequency, cleared above, comes back from the backup.
  expect([profile.name, stores?.till, stores?.auto_backup_freq]).toEqual(['Studio', 'mine', 'mensal']);
});

test.each([
  ['with clients of its own it keeps its settings', { sample: false }],
  ['with sales alone it keeps its settings', { sample: true, sales: [{ id: 's' }] }],
  ['with examples alone it gets those of the backup, and keeps what was set there', { sample: true }],
])('joined into an account %s', async (_, { sample, sales }: { sample: boolean; sales?: object[] }) => {
  const device = await phone();
  // The sale comes in by a restore of its own, before the profile is set, so the account has more
  // than examples when the second backup is joined.
  if (sales) {
    const lists = { clients: [], appointments: [], stores: { loja_sales: sales } };
    await device.restore({ app: 'velmora', ...lists }, 'merge');
  }
  const account = await device.start();
  // Only an account with neither clients of its own nor sales takes settings from the backup.
  const isNew = sample && !sales;
  await account.keys.write({ last_sync_ok: '5' });
  await createOperations(createStore(account)).saveClient({ name: 'Lia', phone: '', sample });
  const service = (name: string, price: number, id = name) => ({ id, name, price, frequencyDays: 30 });
  const [suggested] = presetFor('Barbeiro').services;
  const booking = { slug: 'nova', enabled: true };
  // The first service is still the suggestion of the preset, under another id; the other two were
  // entered by the person.
  const profile = {
    ...{ name: 'Barbearia Nova', profession: 'Barbeiro', city: 'Itu', instagram: '@nova', booking },
    services: [{ ...suggested!, id: 'first' }, service('Barba', 70), service('Luzes', 90)],
  };
  await changeProfile(account, profile as Profile);

  const pix = { keyType: 'email', key: 'a@b.c', name: 'ANA', city: 'ITU' };
  const coupons = [{ code: 'VOLTA', kind: 'percent', amount: 10 }];
  // The id first means the suggestion here but barba in the backup, so matching by id would join
  // two different services.
  const services = [service('barba', 50, 'first'), service(suggested!.name, 45), service('Corte a dois', 80)];
  const theirs = { slug: 'old', step: 15, enabled: false };
  const given = {
    name: 'Barbearia',
    city: null,
    instagram: '@velha',
    pix,
    coupons,
    services,
    booking: theirs,
  };
  const lists = { clients: [client('c1')], appointments: [] };
  await device.restore({ app: 'velmora', profile: given, ...lists }, 'merge');
  const now = (await device.state()).profile;
  // What is set here wins in all three cases, also against the null city and the other booking
  // address.
  expect(now).toMatchObject({ name: 'Barbearia Nova', city: 'Itu', instagram: '@nova', booking });
  expect([now.pix, now.coupons, now.booking!.step]).toEqual(
    isNew ? [pix, coupons, 15] : [undefined, undefined, undefined],
  );
  // For a new account, barba takes its name from the backup and its price of 70 from here, matched
  // without regard to capitals. The untouched suggestion takes the backup's 45, Corte a dois is
  // added at 80, and Luzes, known only here, stays last at 90.
  expect(now.services!.map(({ name, price }) => [name, price])).toEqual(
    isNew
      ? [
          ...[
            ['barba', 70],
            [suggested!.name, 45],
          ],
          ...[
            ['Corte a dois', 80],
            ['Luzes', 90],
          ],
        ]
      : profile.services.map(({ name, price }) => [name, price]),
  );
});

test('the copy from the cloud has all lists, and leaves photos alone; what it lacks otherwise is gone', async () => {
  const device = await business();
  const tabs = [{ id: 'tab', items: [] }];
  await (await device.start()).keys.set('comandas', JSON.stringify(tabs));
  const copy = await buildFullBackup(await device.start());
  // Neither the contents of a photo nor the profile's own picture, which also begins with data:,
  // may be in this copy.
  expect(JSON.stringify(copy)).not.toContain('data:');
  const lists = [...SYNCED_KEYS].filter((key) => !['media', 'expenses', 'packages'].includes(key));
  // Apart from the synced lists only the open tabs are there: the till, the outbox and the other
  // keys that business wrote are not.
  expect(Object.keys(copy.stores!).sort()).toEqual([...lists, 'comandas'].sort());
  expect(copy.stores!.comandas).toEqual(tabs);
  await createOperations(createStore(await device.start())).saveClient({ name: 'Later', phone: '' });

  await device.restore(JSON.parse(JSON.stringify(copy)), 'replace');
  const { clients, media, profile } = await device.state();
  // The client saved after the copy is gone, but both media and the profile picture stay although
  // the copy did not carry their contents.
  expect([clients.length, media?.length, profile.photo]).toEqual([2, 2, 'data:x']);
});

test('50,000 visits are saved and restored while the app answers', async () => {
  const [old, next] = [await phone(), await phone()];
  const visits = Array.from({ length: 50_000 }, (_, index) => visit(`v${index}`, 'c1'));
  let answers = 0;
  // Ticks only when the work gives way to the event loop. If saving and restoring ran in one
  // stretch, the count would stay near 0 instead of passing 50.
  const timer = setInterval(() => (answers += 1));
  await old.restore({ app: 'velmora', clients: [client('c1')], appointments: visits }, 'replace');
  const backup = await old.save();
  await next.restore(backup, 'replace');
  clearInterval(timer);
  expect((await next.state()).appointments).toHaveLength(50_000);
  expect(answers).toBeGreaterThan(50);
}, 60_000);
