/*
 * Plays phones against one real test backend and checks that they end with the same notes,
 * whatever order edits, syncs, broken connections and killed processes come in. The backend lives
 * for the whole run, while each test gets a new user, whom its phones share. Changes show at once
 * on the phone that makes them and reach another only when the first has synced and then the
 * other, so the order of the `sync` calls is part of what is tested. Faults are set on the device:
 * its clock, its network or its file.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { uid } from '@/lib/data/ids';
import type { Stamped } from '@/lib/data/records';
import { countUnsent } from '@/lib/data/sync/unsentSql';
import { letPass, newDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';

import type { DocumentKind } from './documentRows';

interface Note extends Stamped {
  text: string;
  moves: string[];
}

/**
 * Without a `shape` two versions are not joined: the later one replaces the other as a whole.
 */
const notes: DocumentKind<Note> = {
  key: 'notes',
  table: 'notes',
  toRow: ({ text, moves }) => ({ text, moves }),
  fromRow: ({ text, moves }) => ({ text: String(text), moves: moves as string[] }),
};

let backend: TestBackend;
let user: TestUser;
beforeAll(async () => {
  backend = await startBackend();
  // Three texts stand for three ways to fail: 'refused' breaks the check, 'stumbles' raises XX000,
  // and for 'swallowed' the trigger returns null, so that Postgres skips the row without an error.
  await backend.db.exec(`
    create table notes (text text not null default '' check (text <> 'refused'), moves jsonb not null default '[]',
      token text not null default gen_random_uuid());
    select private.synced_table('notes');
    create function stumble() returns trigger language plpgsql as $$ begin
      if new.text = 'stumbles' then raise exception 'row is too big' using errcode = 'XX000'; end if;
      return case when new.text = 'swallowed' then null else new end;
    end $$;
    create trigger stumble before insert on notes for each row execute function stumble();`);
}, 60_000);
beforeEach(async () => {
  user = await backend.newUser();
});
afterAll(() => backend.stop());

/** A phone on which the notes are open. */
async function phone(kind = notes, now?: () => number) {
  const device = await newDevice(backend, user, now);
  const unwritten = jest.fn<void, [retry: () => void]>();
  const open = async () => {
    const notes = await openDocuments<Note>(device, kind, unwritten);
    return {
      ...notes,
      texts: () => notes.current().map(({ text }) => text),
      // Counted in the phone's database, not in the list in memory.
      waiting: () => countUnsent(device.account.sql),
    };
  };
  const restart = async () => {
    // Comes after what is being written, unless the process was killed.
    await device.account.sql.all('select 1').catch(() => undefined);
    await device.restart();
    // Puts the newly opened functions into the same object, so that a test goes on with the phone
    // it holds. Functions taken out of it before would still work on the old list.
    return Object.assign(opened, await open());
  };
  const opened = { ...(await open()), restart, unwritten, device };
  return opened;
}

type Phone = Awaited<ReturnType<typeof phone>>;

const note = (text: string, id = uid()) => ({ id, text, moves: [] });
const MINUTE = 60_000;
const CUT_OFF = { message: expect.stringContaining('fetch failed') };

/** What happens to a note that two phones know; `later` lets a minute pass. Each gives what both show in the end. */
type History = (a: Phone, b: Phone, later: () => void) => Promise<string[]>;
/**
 * Each starts a minute after both phones have taken note 'n' with the text 'old'.
 */
const HISTORIES: Record<string, History> = {
  async 'the later edit wins, also when the earlier one is sent last'(a, b, later) {
    a.update('n', { text: 'a' });
    later();
    b.update('n', { text: 'b' });
    await b.sync();
    return ['b'];
  },
  async 'an edit wins over an earlier deletion'(a, b, later) {
    a.remove('n');
    later();
    b.update('n', { text: 'b' });
    await b.sync();
    return ['b'];
  },
  async 'a deletion wins over an earlier edit'(a, b, later) {
    b.update('n', { text: 'b' });
    later();
    a.remove('n');
    await a.sync();
    return [];
  },
  async 'removed and restored before a sync'(a) {
    a.restore(a.remove('n')!);
    return ['old'];
  },
  async 'removed, sent, the clock set back a day, restored'(a, b) {
    const removed = a.remove('n')!;
    await a.sync();
    await b.sync();
    a.device.clockError = -1440 * MINUTE;
    // The clock now stands a day before the deletion. The restored note still gets a time after
    // it, at least 100 above the last change, or the deletion would win on both phones.
    a.restore(removed);
    return ['old'];
  },
  async 'one note is from a clock a year ahead: no other gets there'(a, b, later) {
    b.device.clockError = 365 * 1440 * MINUTE;
    b.save(note('ahead', 'ahead'));
    await b.sync();
    b.device.clockError = 0;
    // The clock keeps the last time it gave in memory. Without a new start, b would go on counting
    // from a year ahead.
    await b.restart();
    await a.sync();
    // Note 'ahead' gets a time just above its last one, a year from now, while 'n' gets the
    // present time. If the clock remembered the first, 'n' would be a year ahead too, and the edit
    // that b makes a minute later would lose.
    a.saveMany([note('later', 'ahead'), note('a', 'n')]);
    a.remove('ahead');
    later();
    b.update('n', { text: 'b' });
    return ['b'];
  },
  async 'a new note, the clock having been set back an hour'(a) {
    a.device.clockError = -60 * MINUTE;
    await a.restart();
    a.save(note('new'));
    return ['old', 'new'];
  },
  async 'what the app derives from an older record does not overrule a person'(a, b, later) {
    const source = b.update('n', { text: 'source' })!.updatedAt;
    later();
    b.update('n', { text: 'b' });
    await b.sync();
    // Phone a has not heard of the edit 'b', so it does save this, but at `source` + 1. The edit
    // is a minute later than that and wins when they sync.
    a.saveDerived([note('derived', 'n')], source);
    return ['b'];
  },
  async 'what was deleted long ago does not come back when the app derives it again'(a, b) {
    // `remove` gives the note as it was, so this is the time of its last edit, not of the
    // deletion. What is derived from it, at `source` + 1, is therefore older than the deletion.
    const source = a.remove('n')!.updatedAt;
    await a.sync();
    await b.sync();
    // As a replica the session fires no ordinary triggers, so the update sets `synced_at` and
    // nothing else reacts to it.
    await backend.db.transaction((tx) =>
      tx.exec(
        `set local session_replication_role = replica; update notes set synced_at = synced_at - 3600000`,
      ),
    );
    // One of the phones never heard of it.
    const c = await phone();
    // Phone a knows the deletion and skips the draft. Phone c knows nothing of 'n' and saves it,
    // so there the sync has to take it away again.
    for (const device of [a, c]) device.saveDerived([note('derived', 'n')], source);
    await c.sync();
    expect(c.texts()).toEqual([]);
    return [];
  },
};

test.each(Object.entries(HISTORIES))('%s', async (_name, history) => {
  // Both phones read this one variable, so `later` moves them on together and no test has to wait.
  let now = Date.now();
  const [a, b] = [await phone(notes, () => now), await phone(notes, () => now)];
  a.save(note('old', 'n'));
  await a.sync();
  await b.sync();
  now += MINUTE;

  const end = await history(a, b, () => (now += MINUTE));
  // Two rounds, since what b sends in the first can reach a only in the second.
  for (const device of [a, b, a, b]) await device.sync();
  expect([a.texts(), b.texts()]).toEqual([end, end]);
  expect([await a.waiting(), await b.waiting()]).toEqual([0, 0]);
});

test('6,000 documents arrive whole, and a sync with nothing changed writes nothing', async () => {
  const [a, b] = [await phone(), await phone()];
  a.saveMany(Array.from({ length: 6000 }, (_, index) => note(String(index))));
  await a.sync();
  expect(await b.sync()).toBe(6000);
  expect(new Set(b.texts())).toEqual(new Set(a.texts()));

  // A row that was written again would raise the highest `synced_at`, even with the same content.
  const stamps = () => backend.db.query('select max(synced_at) from notes');
  const before = await stamps();
  expect([await a.sync(), await b.sync()]).toEqual([0, 0]);
  expect(await stamps()).toEqual(before);
}, 60_000);

test('a long push goes on where the connection broke', async () => {
  const a = await phone();
  a.saveMany(Array.from({ length: 1200 }, (_, index) => note(String(index))));
  a.device.network.left = 3;
  await expect(a.sync()).rejects.toMatchObject(CUT_OFF);
  // 1,000 of the 1,200 were confirmed before the connection broke. They must not count as waiting,
  // or the next sync would send everything again.
  expect(await a.waiting()).toBe(200);
});

test.each([
  ['refused', { code: '23514' }],
  ['stumbles', { code: 'XX000' }],
  // No error, and no id.
  ['swallowed', null],
])('a document that the backend does not take (%s) waits, and holds nothing else up', async (text, error) => {
  const [a, b] = [await phone(), await phone()];
  b.save(note('from b'));
  await b.sync();
  const [, refused] = a.saveMany([note('1'), note(text), note('2')]);
  if (error) await expect(a.sync()).rejects.toMatchObject(error);
  else await a.sync();
  expect(await a.waiting()).toBe(1);
  // The sync has fetched the other phone's note as well, even where it ended with an error.
  expect(a.texts()).toContain('from b');

  a.update(refused!.id, { text: '3' });
  await a.sync();
  await b.sync();
  expect(b.texts().sort()).toEqual(['1', '2', '3', 'from b']);
});

test('what the backend makes comes with the answer, and goes back to it when it has lost the document', async () => {
  interface Linked extends Note {
    token: string;
  }
  const linked: DocumentKind<Linked> = {
    ...notes,
    fromRow: (row) => ({ ...notes.fromRow(row), token: String(row.token) }),
    readOnly: [['token', 'token']],
  };
  const device = await newDevice(backend, user);
  const documents = await openDocuments<Linked>(device, linked);
  documents.save({ ...note('new'), token: '' });
  await documents.sync();
  const [{ token }] = documents.current() as [Linked];
  expect(token).toHaveLength(36);

  await backend.db.exec('delete from notes');
  await letPass(backend, [device], 13 * 60 * MINUTE);
  for (let i = 0; i < 2; i += 1) await documents.sync();
  // The token must be the one from before: had the row come back without it, the column's default
  // would have made another.
  expect(await backend.db.query('select text, token from notes')).toEqual([{ text: 'new', token }]);
});

test('what is typed during a sync is neither lost nor taken for sent', async () => {
  let meanwhile = () => {};
  const typing: DocumentKind<Note> = {
    ...notes,
    // The hook runs before the note is converted, which puts the edit in the middle of a sync.
    toRow: (document) => (meanwhile(), notes.toRow(document)),
    fromRow: (row) => (meanwhile(), notes.fromRow(row)),
  };
  const [a, b] = [await phone(typing), await phone()];
  const type = (text: string) => () => {
    // Cleared before the edit, so that it is typed once and not again at each later conversion.
    meanwhile = () => {};
    a.update('n', { text });
  };
  a.save(note('old', 'n'));
  meanwhile = type('while it is sent');
  await a.sync();
  // The text 'old' was sent, but the edit made meanwhile must still wait: the answer confirms only
  // the version that went out.
  expect(await a.waiting()).toBe(1);
  await a.sync();
  await b.sync();
  expect(b.texts()).toEqual(['while it is sent']);

  b.update('n', { text: 'b' });
  await b.sync();
  meanwhile = type('while it arrives');
  await a.sync();
  expect(a.texts()).toEqual(['while it arrives']);
  await a.sync();
  await b.sync();
  expect(b.texts()).toEqual(['while it arrives']);
});

const joined: DocumentKind<Note> = {
  ...notes,
  shape: { keys: { moves: [] } },
};

test('what was taken out of a list stays out, and what either phone added stays, though they send at once', async () => {
  const [a, b] = [await phone(joined), await phone(joined)];
  a.save({ id: 'n', text: '', moves: ['opening', 'mistake'] });
  await a.sync();
  await b.sync();
  a.update('n', { moves: ['opening', 'a'] });
  b.update('n', { moves: ['opening', 'mistake', 'b'] });
  await Promise.all([a.sync(), b.sync()]);
  for (const device of [a, b, a]) await device.sync();
  const [onA, onB] = [a.remove('n'), b.remove('n')];
  // Compares the whole documents, times and the order of `moves` included: both phones must hold
  // the same version, not just the same lines.
  expect(onA).toEqual(onB);
  // Phone a took out 'mistake' and added 'a', b still had 'mistake' and added 'b'. A plain union
  // would bring 'mistake' back.
  expect(onA?.moves.sort()).toEqual(['a', 'b', 'opening']);
});

/** Adds a line to the same document on two phones that don't know of each other. */
async function addLines(a: Phone, b: Phone, id: string) {
  a.save({ id, text: '', moves: [] });
  await a.sync();
  await b.sync();
  a.update(id, { moves: ['a'] });
  b.update(id, { moves: ['b'] });
}
const linesOf = (device: Phone, id: string) =>
  device
    .current()
    .find((document) => document.id === id)
    ?.moves.sort()
    .join();

test('a line is not lost when the other phone syncs while this one is sending', async () => {
  const [a, b] = [await phone(joined), await phone(joined)];
  await addLines(a, b, 'n');
  // Phone a syncs while b's own sync is under way, so b's picture of the backend is out of date
  // before it has finished.
  b.device.network.meanwhile = a.sync;
  await b.sync();
  await a.sync();
  expect([linesOf(a, 'n'), linesOf(b, 'n')]).toEqual(['a,b', 'a,b']);
});

test('a line is not lost when the app is killed at any step of its sync', async () => {
  const [a, b] = [await phone(joined), await phone(joined)];
  for (let step = 0; step < 12; step += 1) {
    await addLines(a, b, `${step}`);
    await a.sync();
    // Each round stops the file one step later and uses a document of its own, so nothing left
    // from an earlier round can hide a loss.
    b.device.file.killAfter(step);
    await b.sync().catch(() => undefined);
    await b.restart();
    for (const device of [b, a]) await device.sync();
    expect([linesOf(a, `${step}`), linesOf(b, `${step}`)]).toEqual(['a,b', 'a,b']);
  }
});

test('what was taken out of a list inside a document stays out, wherever the connection dropped before', async () => {
  for (let left = 0; left < 5; left += 1) {
    const a = await phone(joined);
    a.save({ id: `${left}`, text: '', moves: ['opening', 'mistake'] });
    // The backend may have taken the first version though the phone never heard so. The phone must
    // remember that it was perhaps sent, or it would take its own 'mistake' for a line added by
    // another device and join it in again.
    Object.assign(a.device.network, { left, then: 'reply lost' });
    await a.sync().catch(() => undefined);
    a.device.network.left = Infinity;
    a.update(`${left}`, { moves: ['opening'] });
    await a.sync();
    expect(a.remove(`${left}`)?.moves).toEqual(['opening']);
  }
});

test('the device keeps the list in its order, and what could not be written until it can', async () => {
  const a = await phone();
  a.saveMany([note('1', '1'), note('2', '2'), note('3', '3')]);
  a.save({ id: '1', text: 'one', moves: [] });
  a.saveMany([note('4', '4'), note('two', '2'), note('one', '1')]);
  a.remove('3');
  // `save` moves '1' to the end, giving 2, 3, 1. `saveMany` adds '4' and leaves '2' and '1' in
  // place, and without '3' the order is 2, 1, 4.
  expect(a.texts()).toEqual(['two', 'one', '4']);
  await a.restart();
  expect(a.texts()).toEqual(['two', 'one', '4']);

  a.device.file.killAfter(0);
  a.save(note('5', '5'));
  // Gives the write behind the change time to fail.
  await new Promise(setImmediate);
  expect(a.unwritten).toHaveBeenCalledTimes(1);
  a.device.file.killAfter(Infinity);
  // Calls the `retry` that was handed over with the failure, now that the file takes writes again.
  a.unwritten.mock.calls[0]![0]();
  await a.restart();
  expect(a.texts()).toEqual(['two', 'one', '4', '5']);
  // The third was deleted before anybody else had heard of it.
  expect(await a.waiting()).toBe(4);
});
