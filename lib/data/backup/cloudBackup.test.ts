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
import { decryptText, encryptText, passwordProblem } from './envelope';

const DAY = 24 * 3_600_000;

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
  const backup = { app: 'velmora', profile: { bio: 'x'.repeat(50 * 2 ** 20) } } as BackupFile;
  await expect(uploadBackup(client, { userId: 'ana', keys }, backup)).rejects.toThrow(TooLarge);
  expect(upload).not.toHaveBeenCalled();
  expect([lastBackup(keys), backupDue(lastTry(keys), 'semanal')]).toEqual([0, false]);
});

test.each([
  ['1234567', undefined, 'Use uma senha com pelo menos 8 caracteres.'],
  ['12345678', '12345679', 'As senhas não são iguais.'],
  ['12345678', '', 'As senhas não são iguais.'],
  ['12345678', undefined, null],
  ['🙂🙂🙂🙂', '🙂🙂🙂🙂', null],
])('password %j, repeated as %j: %s', (password, repeat, problem) => {
  expect(passwordProblem(password, repeat)).toBe(problem);
});

test('what lies under a password opens with it alone, and only whole', async () => {
  const text = `{"name":"Ação 🙂","long":"${'x'.repeat(500_000)}"}`;
  const random = (count: number) => crypto.getRandomValues(new Uint8Array(count));
  const envelope = await encryptText(text, 'segredo é 1', random);
  expect(envelope).toMatchObject({ enc: 'aes-256-gcm', kdf: 'pbkdf2-sha256', iter: 120_000 });
  expect(await decryptText({ ...envelope, iter: 0, data: `${envelope.data}\n` }, 'segredo é 1')).toBe(text);

  const wrong = 'Senha errada ou arquivo alterado.';
  const changed = { ...envelope, data: envelope.data.replace(/^./, (sign) => (sign === 'A' ? 'B' : 'A')) };
  await expect(decryptText(envelope, 'segredo é 2')).rejects.toThrow(wrong);
  await expect(decryptText(changed, 'segredo é 1')).rejects.toThrow(wrong);
  await expect(decryptText({ ...envelope, iter: 1e12 }, 'segredo é 1')).rejects.toThrow(wrong);
  expect((await encryptText(text, 'segredo é 1', random)).data).not.toBe(envelope.data);
});
