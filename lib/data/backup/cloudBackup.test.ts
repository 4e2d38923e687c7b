/*
 * Checks when a backup copy is due, which old ones go, what is refused for its size, and how a
 * file under a password is sealed and opened. Most tests call one function with plain values; the
 * last one sends a text through sealing, reading and decrypting.
 */
import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';

import type { BackupFile } from './backupFile';
import {
  backupDue,
  lastBackup,
  lastTry,
  TooLarge,
  toPrune,
  uploadBackup,
  type Frequency,
} from './cloudBackup';
import { decryptText, encryptText, passwordProblem, tooLongToSeal, type EncryptedBackup } from './envelope';
import { fileOf, readBackup, type Found } from './readBackup';

type Locked = Found & { kind: 'locked' };

const DAY = 24 * 3_600_000;

// Exactly seven days is already due, a millisecond less is not. A frequency without a number of
// days, such as "off", is never due.
test.each<[Frequency | '', last: number, isDue: boolean]>([
  ['semanal', 7 * DAY, true],
  ['semanal', 7 * DAY - 1, false],
  ['mensal', 29 * DAY, false],
  ['mensal', 30 * DAY, true],
  ['off', 9999 * DAY, false],
  ['', 99 * DAY, false],
])('a copy "%s" after %d ms is due: %s', (frequency, passed, isDue) => {
  const now = 100 * DAY;
  expect(backupDue(now - passed, frequency as Frequency, now)).toBe(isDue);
});

test('only dated copies are removed, the oldest ones', () => {
  // With one to keep, 2027-01-02 stays; the undated name is passed over, and the rest comes newest
  // first.
  expect(toPrune(['2027-01-01.json', 'copia.json', '2026-12-31.json', '2027-01-02.json'], 1)).toEqual([
    '2027-01-01.json',
    '2026-12-31.json',
  ]);
});

test('a copy that the cloud would refuse says so, without being sent, and waits for its next turn', async () => {
  const kept = new Map<string, string>();
  const keys = {
    get: (key: string) => kept.get(key) ?? null,
    set: async (key: string, value: string) => void kept.set(key, value),
  } as Account['keys'];
  const upload = jest.fn();
  const client = { storage: { from: () => ({ upload }) } } as unknown as SupabaseClient;
  // 50 MiB of text is over the 48 MiB that `uploadBackup` lets through.
  const backup = { app: 'velmora', profile: { bio: 'x'.repeat(50 * 2 ** 20) } } as BackupFile;
  await expect(uploadBackup(client, { userId: 'ana', keys }, backup)).rejects.toThrow(TooLarge);
  expect(upload).not.toHaveBeenCalled();
  // A refusal is noted apart from uploads: the last backup stays 0, but the last try is now, so a
  // weekly copy isn't due.
  expect([lastBackup(keys), backupDue(lastTry(keys), 'semanal')]).toEqual([0, false]);
});

// An undefined repeat is not compared, while an empty one counts as different. Four emoji are
// enough because each takes two UTF-16 units, which makes a `length` of 8.
test.each([
  ['1234567', undefined, 'Use uma senha com pelo menos 8 caracteres.'],
  ['12345678', '12345679', 'As senhas não são iguais.'],
  ['12345678', '', 'As senhas não são iguais.'],
  ['12345678', undefined, null],
  ['🙂🙂🙂🙂', '🙂🙂🙂🙂', null],
])('password %j, repeated as %j: %s', (password, repeat, problem) => {
  expect(passwordProblem(password, repeat)).toBe(problem);
});

test.each([
  [100, null],
  [
    350,
    'Com senha cabem até 100,0 MB de fotos, e as suas somam 350,0 MB. Exporte sem elas, ou tudo sem senha.',
  ],
])('%d MB of photos under a password: %s', (megabytes, problem) => {
  // The sizes add up to `megabytes`, with one photo of unknown size between them that must not
  // spoil the sum.
  const photos = [{ size: 50 }, {}, { size: megabytes - 50 }];
  expect(tooLongToSeal(photos.map(({ size }) => ({ size: size && size * 2 ** 20 })))).toBe(problem);
});

test('what lies under a password opens with it alone, and only whole', async () => {
  const text = new TextEncoder().encode(`{"name":"Ação 🙂","long":"${'x'.repeat(5_000_000)}"}`);
  const random = (count: number) => crypto.getRandomValues(new Uint8Array(count));
  const sealed = async () => {
    const pieces: string[] = [];
    // The pieces form one JSON document only when joined in the order they came.
    await encryptText(text, 'segredo é 1', random, (piece) => pieces.push(piece));
    return JSON.parse(pieces.join('')) as EncryptedBackup & { data: string };
  };
  const open = async (envelope: object, password = 'segredo é 1') => {
    const found = (await readBackup(fileOf(JSON.stringify(envelope)), () => undefined)) as Locked;
    return decryptText(found.envelope, found.file, password);
  };
  const envelope = await sealed();
  expect(envelope).toMatchObject({ enc: 'aes-256-gcm', kdf: 'pbkdf2-sha256', iter: 120_000 });
  // Line breaks within the data, here after every 77 characters, must not keep it from opening.
  const inLines = envelope.data.replace(/.{77}/g, '$&\r\n');
  // An `iter` of 0 has to open as well, though the text was sealed with 120,000.
  for (const data of [envelope.data, inLines])
    expect(Buffer.compare(await open({ ...envelope, iter: 0, data }), text)).toBe(0);

  const wrong = 'Senha errada ou arquivo alterado.';
  // Swaps the first character for another one whatever it is, so the data surely differs.
  const changed = { ...envelope, data: envelope.data.replace(/^./, (sign) => (sign === 'A' ? 'B' : 'A')) };
  await expect(open(envelope, 'segredo é 2')).rejects.toThrow(wrong);
  await expect(open(changed)).rejects.toThrow(wrong);
  // A huge count must be turned down rather than worked through, which would outlast the test's 60
  // seconds.
  await expect(open({ ...envelope, iter: 1e12 })).rejects.toThrow(wrong);
  // Sealing draws new random bytes each time, so the same text and password give different data.
  expect((await sealed()).data === envelope.data).toBe(false);
}, 60_000);
