/*
 * Runs backups through real syncs against a test backend, with several phones on one account or on
 * two. A phone is a test device with its expenses opened beside it; it saves, makes a backup,
 * restores it by the helper that restarts the app, and then syncs. The order of the syncs matters:
 * a change reaches another phone when its own phone has synced first and the other one after it.
 * The phones share the one backend, so each test takes a new user and starts from an empty
 * account.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';
import type { Stamped } from '@/lib/data/records';
import { newDevice, type TestDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';
import { EXPENSES } from '@/lib/negocio/rows';
import type { FinTransaction } from '@/lib/pessoal/records';
import { TXS } from '@/lib/pessoal/rows';
import '@/lib/pessoal/stores'; // a backup knows by them what is a list

import type { BackupFile, RestoreMode } from './backupFile';
import { downloadBackup, lastBackup, listBackups, runBackupNow } from './cloudBackup';
import { makeFullBackup } from './makeBackup';
import { restoreBackup } from './restoreBackup';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()), 60_000);
afterAll(() => backend.stop());

type Phone = TestDevice & { spent: Awaited<ReturnType<typeof openDocuments<Stamped>>> };

/**
 * The cast runs ahead of the truth by one line: `spent` is missing until the expenses are opened.
 */
async function phone(user: Parameters<typeof newDevice>[1]): Promise<Phone> {
  const device = (await newDevice(backend, user)) as Phone;
  device.spent = await openDocuments(device, EXPENSES);
  return device;
}

/**
 * The app starts anew after a restore, and the expenses are opened again, so that `shown` reads
 * what was stored and not the list opened before. It doesn't sync: a test can still look at what
 * the restore alone has done.
 */
async function restore(device: Phone, backup: BackupFile, mode: RestoreMode): Promise<void> {
  await restoreBackup(device.account, backup, mode);
  await device.restart();
  device.spent = await openDocuments(device, EXPENSES);
}

/**
 * Gives names of clients, the number of visits and the texts of expenses in one flat list, as in
 * ['Ana', 1, 'Gel']. The texts are sorted, so their order in the list doesn't count; that of the
 * clients does.
 */
const shown = async ({ store, spent }: Phone) => {
  const { clients, appointments } = await store.loadAll();
  const texts = spent.current().map((one) => (one as unknown as { description: string }).description);
  return [...clients.map(({ name }) => name), appointments.length, ...texts.sort()];
};

const save = (device: Phone): Promise<BackupFile> => makeFullBackup(device.account);
const VISIT = {
  date: '2027-03-01',
  time: '10:00',
  service: '',
  value: 1,
  status: 'Agendado',
  payment: 'Pendente',
} as const;
const RENT = {
  ...{ description: 'Aluguel', category: 'Moradia', amount: 900 },
  ...{ type: 'despesa', scope: 'pessoal', billId: 'rent', paid: true },
} as FinTransaction;
/**
 * Has no id yet: `save` gives one, by which a test can update the expense later.
 */
const spend = (description: string) =>
  ({ date: '2027-03-01', value: 10, category: 'Outros', description }) as unknown as Stamped;

test('a backup that replaces everything holds on the other devices too, whatever they had', async () => {
  const user = await backend.newUser();
  const [one, other] = [await phone(user), await phone(user)];
  const ana = await one.saveClient({ name: 'Ana', phone: '' });
  await one.saveAppointment({ ...VISIT, clientId: ana.id });
  one.spent.save(spend('Gel'));
  await one.sync();
  const backup = await save(one);

  await other.sync();
  await other.saveClient({ id: ana.id, name: 'Ana changed' });
  await other.saveClient({ name: 'Bia', phone: '' });
  other.spent.save(spend('Rent'));
  await other.sync();
  // Brings Bia, Rent and the new name of Ana to the phone that restores. What it doesn't know of
  // it couldn't delete.
  await one.sync();
  expect(await shown(one)).toEqual(['Ana changed', 'Bia', 1, 'Gel', 'Rent']);

  await restore(one, backup, 'replace');
  // The first sync sends the restored state as changes and deletions made now, the second brings
  // them to the other phone, and the third shows that nothing comes back from there.
  for (const device of [one, other, one]) expect(await device.sync()).toMatchObject({ ok: true });
  expect(await shown(one)).toEqual(['Ana', 1, 'Gel']);
  expect(await shown(other)).toEqual(['Ana', 1, 'Gel']);
  // Once both agree, nothing may go back and forth: a restore that kept stamping its records anew
  // would show up here as pushed or pulled.
  expect(await one.sync()).toMatchObject({ ok: true, pushed: 0, pulled: 0, extra: 0 });
});

test('an older backup overrules nothing: what another phone has typed since stays', async () => {
  const user = await backend.newUser();
  const [a, b] = [await phone(user), await phone(user)];
  const ana = await a.saveClient({ name: 'Ana', phone: '' });
  const gel = a.spent.save(spend('Gel'));
  for (const device of [a, b]) await device.sync();
  const backup = await save(b);

  // Neither change is synced yet when the other phone restores, so that phone can't know that its
  // backup is out of date.
  await a.saveClient({ id: ana.id, notes: 'Alergia' });
  a.spent.update(gel.id, { value: 12 } as object);
  await restore(b, backup, 'merge');
  // The restoring phone goes first. Had joining stamped its old copies as edits of now, they would
  // be newer than the note and the 12 that the second sync sends, and could win over them.
  for (const device of [b, a, b]) expect(await device.sync()).toMatchObject({ ok: true });
  expect((await b.store.loadAll()).clients).toMatchObject([{ notes: 'Alergia' }]);
  expect(b.spent.current()).toMatchObject([{ description: 'Gel', value: 12 }]);
});

test('nor does it on a new phone, to which the rest is still on its way', async () => {
  const user = await backend.newUser();
  const one = await phone(user);
  const [ana, bia] = [
    await one.saveClient({ name: 'Ana', phone: '1' }),
    await one.saveClient({ name: 'Bia', phone: '1' }),
  ];
  const gel = one.spent.save(spend('Gel'));
  const txs = await openDocuments(one, TXS);
  const { id } = txs.save({ ...RENT, date: '2027-03-01' });
  await one.sync();
  const backup = await save(one);
  // The backup has this one with the date of the 1st and without `importId`. The new state goes
  // out with the first sync of the loop below.
  txs.save({ ...RENT, id, date: '2027-03-05', importId: 'line' });
  // More often than the backend remembers.
  for (const value of [12, 13, 14, 15, 16, 17, 18]) {
    await one.saveClient({ id: ana.id, phone: `${value}` });
    one.spent.update(gel.id, { value } as object);
    await one.sync();
  }

  const other = await phone(user);
  // Joining it is what happened last.
  other.clockError = 60_000;
  await restore(other, backup, 'merge');
  const joined = await openDocuments(other, TXS);
  await other.saveClient({ id: ana.id, notes: 'Alergia' });
  // The note about Ana is the one thing to send. What came from the backup is no change of this
  // phone, though its clock is a minute ahead.
  expect(await other.sync()).toMatchObject({ ok: true, pushed: 1 });
  await one.sync();
  for (const device of [one, other]) {
    // Ana is put together from both phones, the number from one and the note from the other. Bia
    // still has the time of her first save, so joining didn't stamp her anew.
    expect((await device.store.loadAll()).clients).toMatchObject([
      { phone: '18', notes: 'Alergia' },
      { updatedAt: bia.updatedAt },
    ]);
    expect(device.spent.current()).toMatchObject([{ value: 18 }]);
  }
  expect(joined.current()).toMatchObject([{ date: '2027-03-05', importId: 'line' }]);
});

test('the backup of another account becomes this one’s, also without the times of its clients', async () => {
  const [old, next] = [await backend.newUser(), await backend.newUser()];
  const first = await phone(old);
  const { id } = await first.saveClient({ name: 'Ana', phone: '' });
  first.spent.save(spend('Gel'));
  await first.saveAppointment({ ...VISIT, clientId: id });
  await first.sync();
  // What Ana did by her links.
  const now = { updated_at: Date.now() + 1000 };
  // Written straight into the tables of the backend, past the phone, which learns of it by the
  // next sync. That has to come before the backup, or the backup would lack it.
  await old.client
    .from('clients')
    .update({ email_opt_out: true, ...now })
    .eq('id', id)
    .throwOnError();
  const said = { rating: 5, rating_comment: 'Adorei', booked_as: 'Aninha' };
  await old.client
    .from('appointments')
    .update({ ...said, ...now })
    .eq('client_id', id)
    .throwOnError();
  await first.sync();

  const second = await phone(next);
  const backup = await save(first);
  // A client without times counts as changed at 0. The new account has none by that id, which is 0
  // as well, and 0 <= 0 takes it.
  const withoutTimes = backup.clients.map(({ createdAt: _made, updatedAt: _changed, ...client }) => client);
  await restore(second, { ...backup, clients: withoutTimes as BackupFile['clients'] }, 'merge');
  expect(await second.sync()).toMatchObject({ ok: true });
  // This phone has no backup, so whatever it shows went from the second phone through the backend.
  const third = await phone(next);
  await third.sync();
  expect(await shown(third)).toEqual(['Ana', 1, 'Gel']);
  const { clients, appointments } = await third.store.loadAll();
  expect(clients).toMatchObject([{ emailOptOut: true }]);
  expect(appointments).toMatchObject([{ rating: 5, ratingComment: 'Adorei', bookedAs: 'Aninha' }]);
  // Her old link leads to the old account.
  expect(appointments[0]!.confirmToken).toHaveLength(24);
  expect(appointments[0]!.confirmToken).not.toBe(backup.appointments[0]!.confirmToken);
  expect((await second.store.loadAll()).appointments).toEqual(appointments);
  // The old account has the same ids in it, and yet nothing of the restore reaches it.
  expect(await first.sync()).toMatchObject({ ok: true, pushed: 0, pulled: 0 });

  // Not even until the next sync, when it comes once more.
  await restore(second, backup, 'replace');
  // The backup carries the token of the old account, but `withOwnLinks` puts the one found here in
  // its place before the visit is written.
  expect((await second.store.loadAll()).appointments[0]!.confirmToken).toBe(appointments[0]!.confirmToken);
});

test('a copy in the cloud is listed, read and restored; the eighth before it goes', async () => {
  const user = await backend.newUser();
  const device = await phone(user);
  await device.saveClient({ name: 'Ana', phone: '' });
  const days = ['01', '02', '03', '04', '05', '06', '07', '08'].map((day) => `2026-01-${day}.json`);
  for (const name of [...days, 'copia.json'])
    await device.client.storage.from('backups').upload(`${user.id}/${name}`, '{}', {
      contentType: 'application/json',
    });

  const name = await runBackupNow(device.client, device.account);
  // A second run gives the same name, and the list below has that name once.
  expect(await runBackupNow(device.client, device.account)).toBe(name);
  expect(lastBackup(device.account.keys)).toBeGreaterThan(0);
  const copies = await listBackups(device.client, user.id);
  // Of the eight dated copies the oldest, 01, is gone, and 08 to 02 follow the new one. The copy
  // without a date in its name stays and takes no place among them.
  expect(copies.map((copy) => copy.name)).toEqual(['copia.json', name, ...days.slice(1).reverse()]);

  const text = await downloadBackup(device.client, user.id, name);
  // The size is in bytes, which are more than the characters as soon as a text has accents.
  expect(copies[1]!.size).toBe(new TextEncoder().encode(text).length);
  // With the device emptied first, Ana can come from nowhere but the downloaded text.
  await device.wipeAll();
  await restore(device, JSON.parse(text) as BackupFile, 'replace');
  expect(await shown(device)).toEqual(['Ana', 0]);
  await expect(downloadBackup(device.client, user.id, 'none.json')).rejects.toThrow();
});
