/*
 * Runs `deleteMyAccount` against a test backend with its own database and file folder, then looks
 * straight into both to see what is left. `someone` makes an account with rows and files, `rowsOf`
 * and `storedFiles` count the remains. The last two tests swap in a storage that fails, with and
 * without a working `rpc`. One backend serves the whole file, so files of earlier tests are still
 * there in later ones.
 */
import { readdir } from 'node:fs/promises';
import { join } from 'node:path';

import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';

import { deleteMyAccount } from './deleteAccount';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

/**
 * A folder that can't be read counts as empty.
 */
const storedFiles = () => readdir(join(backend.backend.folder, 'objects')).catch(() => []);

/** Every row of every table that names the user. */
async function rowsOf({ id }: TestUser): Promise<string[]> {
  // Tables are looked up by their `user_id` column, so a new table with one is covered without a
  // change here. `%I` quotes each name, which lets it go into the next query as it is.
  const tables = await backend.db.query<{ name: string }>(
    `select format('%I.%I', table_schema, table_name) as name from information_schema.columns
      where column_name = 'user_id' and table_schema in ('public', 'private', 'auth')`,
  );
  const found = tables.map(async ({ name }) => {
    const rows = await backend.db.query(`select 1 from ${name} where user_id = $1::uuid limit 1`, [id]);
    return rows.length > 0 ? [name] : [];
  });
  return (await Promise.all(found)).flat();
}

async function someone(): Promise<TestUser> {
  const user = await backend.newUser();
  const { id, client } = user;
  await client.from('clients').insert({ id: 'marina', name: 'Marina', updated_at: 1 }).throwOnError();
  await client.from('profiles').insert({ user_id: id, updated_at: 1 }).throwOnError();
  const picture = { contentType: 'image/png' };
  const json = { contentType: 'application/json' };
  // Four files over all three buckets, one of them two folders down, so that `filesIn` has to
  // descend.
  const uploads = [
    ['photos', 'perfil.png', picture],
    ['photos', 'recibos/2027/a.png', picture],
    ['backups', 'a.json', json],
    ['branding', 'fundo.png', picture],
  ] as const;
  for (const [bucket, name, options] of uploads) {
    expect((await client.storage.from(bucket).upload(`${id}/${name}`, '1', options)).error).toBeNull();
  }
  return user;
}

test('a deleted account leaves no row and no file, and touches no other', async () => {
  const [ana, bia] = [await someone(), await someone()];
  // The word must match in case, while spaces around it are trimmed. This call returns before the
  // client is used, so Ana's rows are still there.
  expect(await deleteMyAccount(ana.client, ana.id, 'excluir')).toEqual({
    error: 'Digite EXCLUIR para confirmar.',
  });
  expect(await rowsOf(ana)).toContain('public.clients');

  expect(await deleteMyAccount(ana.client, ana.id, ' EXCLUIR ')).toEqual({});
  expect(await rowsOf(ana)).toEqual([]);
  // `rowsOf` can't see this row: it searches by `user_id`, and here the user is in `id`.
  expect(await backend.db.query('select 1 from auth.users where id = $1::uuid', [ana.id])).toEqual([]);
  // Two accounts stored eight files; the four left are as many as Bia uploaded.
  expect(await storedFiles()).toHaveLength(4);
  expect(await rowsOf(bia)).toContain('public.clients');

  // Its other devices hear of it without a login; of an account that isn't there nothing is said.
  const isDeleted = async (p_user: string) =>
    (await backend.client().rpc('is_account_deleted', { p_user }).throwOnError()).data;
  expect([await isDeleted(ana.id), await isDeleted(bia.id)]).toEqual([true, false]);
  // Changing the first digit gives an id that is still a well-formed UUID but belongs to neither
  // account.
  expect(await isDeleted(ana.id.replace(/^./, (digit) => (digit === '0' ? '1' : '0')))).toBe(false);
});

test('who runs the service can’t delete the account here, and keeps every file', async () => {
  const caio = await someone();
  await backend.db.query('insert into private.admins values ($1::uuid)', [caio.id]);
  const before = await storedFiles();
  const { error } = await deleteMyAccount(caio.client, caio.id, 'EXCLUIR');
  expect(error).toBe('Esta conta é de administrador e não pode ser excluída pelo app.');
  // The files are listed before the `rpc` but removed only after it succeeds, so a refusal costs
  // none.
  expect(await storedFiles()).toEqual(before);
});

/**
 * Resolves with an `error` instead of rejecting, as the Supabase client does. `filesIn` then
 * returns an empty list, and the failed `rpc` leads to the offline message.
 */
const offline = () => Promise.resolve({ data: null, error: new TypeError('Failed to fetch') });
const storage = { from: () => ({ list: offline }) };

test('without a network nothing goes', async () => {
  const client = { storage, rpc: offline };
  const { error } = await deleteMyAccount(client as never, 'dora', 'EXCLUIR');
  expect(error).toBe('Não foi possível excluir agora. Confira a internet e tente de novo.');
});

test('files that the storage can’t list keep no account alive', async () => {
  const eva = await someone();
  // Only `rpc` is real, and `bind` keeps its `this`. With no files listed, `removeFiles` never
  // calls `remove`, which this storage lacks.
  const client = { storage, rpc: eva.client.rpc.bind(eva.client) };
  expect(await deleteMyAccount(client as never, eva.id, 'EXCLUIR')).toEqual({});
  expect(await rowsOf(eva)).toEqual([]);
});
