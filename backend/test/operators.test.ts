/*
 * Checks what those who run the service can see and do: the figures about its users, the blocking
 * of an account, and who counts as an administrator. Two users are shared by the tests: boss, who
 * is entered as an administrator directly in the database, and ana, whose account is made ten days
 * old so that figures over time have something to show. The order matters, since the figures count
 * the accounts there are, and later tests add more.
 */
import { startBackend, type TestBackend, type TestUser } from './backend';

const DAY = 86_400_000;

let backend: TestBackend;
let boss: TestUser;
let ana: TestUser;
beforeAll(async () => {
  backend = await startBackend();
  [boss, ana] = [await backend.newUser(), await backend.newUser()];
  await backend.db.query('insert into private.admins (user_id) values ($1::uuid)', [boss.id]);
  // Ana has been there for ten days.
  await backend.db.query(
    `update auth.users set created_at = now() - interval '10 days' where id = $1::uuid`,
    [ana.id],
  );
});
afterAll(() => backend.stop());

const ago = (days: number) => new Date(Date.now() - days * DAY).toISOString();
/**
 * Asks as the administrator and throws on an error, so a refused call can't pass for an empty
 * answer.
 */
const ask = async (name: string, args = {}) =>
  (await boss.client.rpc(name, args).throwOnError()).data as unknown;

test('the figures are those of what people did', async () => {
  // What the events have in common; each one below overrides what sets it apart.
  const event = { name: 'app', area: 'geral', platform: 'android', version: '1.0.0', detail: null };
  // The ages are in days before now, against an account that is ten days old. The second open
  // carries a number too large for a 64-bit integer, which must not make the figures fail.
  const events = [
    { ...event, kind: 'open', detail: 'boot<500', at: ago(9) },
    { ...event, kind: 'open', detail: 'boot<99999999999999999999', at: ago(3) },
    { ...event, kind: 'open', at: ago(0) },
    { ...event, kind: 'screen', name: 'aprender', area: 'pessoal', at: ago(0) },
    { ...event, kind: 'screen', name: 'agenda', area: 'servicos', at: ago(0) },
    { ...event, kind: 'login', name: 'password', at: ago(1) },
    { ...event, kind: 'error', name: 'tela', detail: 'Faltou algo', at: ago(2) },
    {
      ...event,
      kind: 'milestone',
      name: 'onboarding',
      detail: 'areas=loja+servicos;prof=salao',
      at: ago(9.9),
    },
    { ...event, kind: 'milestone', name: 'primeiro_cliente', at: ago(9.5) },
  ];
  await ana.client.from('app_events').insert(events).throwOnError();
  // Gives Ana a password, which moves her out of the accounts that have only a code; boss stays
  // there as the one code_only.
  await ana.client.auth.updateUser({ password: 'girassol-42' });
  const mark = { updated_at: 1 };
  await ana.client
    .from('profiles')
    .insert({ name: 'Ana Conceição', ...mark })
    .throwOnError();
  await ana.client
    .from('clients')
    .insert({ id: 'bia', name: 'Bia', ...mark })
    .throwOnError();
  await ana.client
    .from('products')
    .insert({ id: 'demo-1', name: 'Exemplo', ...mark })
    .throwOnError();
  // Eight lessons, l0 to l7, are done, and of the two quizzes one is right: avgLessons is 8 and
  // quizOk 1 below.
  const done = Object.fromEntries(Array.from({ length: 8 }, (_, lesson) => [`l${lesson}`, 1]));
  const quizzes = { l1: { at: 1, ok: true }, l2: { at: 1, ok: false } };
  await ana.client
    .from('edu_progress')
    .insert({ id: 'settings', done, quizzes, ...mark })
    .throwOnError();

  // Boss is new and Ana is not, so new7 is 1 of 2. Ana alone has sent events, which makes her the
  // one active user of the day, the week and the month.
  expect(await ask('admin_overview')).toMatchObject({
    ...{ total: 2, new7: 1, dau: 1, wau: 1, mau: 1, errors7: 1, blocked: 0 },
    areas: { servicos: 1 },
    platforms: { android: 1 },
    features: [
      { area: 'servicos', name: 'agenda', n: 1, users: 1 },
      { area: 'pessoal', name: 'aprender', n: 1, users: 1 },
    ],
  });
  // The search finds 'Conceição' without its accents and its capital.
  expect(await ask('admin_users', { p_search: 'conceicao' })).toMatchObject([
    { id: ana.id, email: ana.email, areas: ['servicos'], methods: ['senha'], last_method: 'password' },
  ]);
  // The percent sign is taken as a plain character; as a wildcard it would have matched everybody.
  expect(await ask('admin_users', { p_search: '%' })).toEqual([]);
  expect(await ask('admin_errors')).toMatchObject([{ detail: 'Faltou algo', user_name: 'Ana Conceição' }]);
  expect(await ask('admin_auth_stats')).toEqual({
    accounts: { password: 1, google: 0, code_only: 1 },
    logins30: { password: 1 },
  });
  expect(await ask('admin_edu_stats')).toMatchObject({
    ...{ users: 1, withLesson: 1, avgLessons: 8, quizOk: 1 },
    levels: { semente: 0, broto: 1, arvore: 0 },
    screens30: [{ name: 'aprender', users: 1, n: 1 }],
  });
  expect(await ask('admin_boot_times', { p_days: 30 })).toContainEqual({
    platform: 'android',
    bucket: 'boot<500',
    n: 1,
  });

  const { groups } = (await ask('admin_activation', { p_days: 30 })) as {
    groups: { grp: string; k: string }[];
  };
  const group = (key: string) => groups.find(({ k }) => k === key);
  // The first client came 9.5 days ago in an account of 10 days: half a day, or 720 minutes. An
  // account of ten days can't count for the thirtieth day, so d30 and e30 are 0.
  expect(group('total')).toMatchObject({
    ...{ users: 2, primeira_vitoria: 1, vitoria_1dia: 1, min_ate_vitoria: 720, cliente: 1, agendamento: 0 },
    ...{ d1: 1, d7: 1, d30: 0, e1: 1, e7: 1, e30: 0 },
  });
  // Ana named two areas at the start and appears under both, so the groups of areas may add up to
  // more than the total. Boss named none and falls under 'nenhuma'.
  expect(groups.map(({ grp, k }) => `${grp} ${k}`).sort()).toEqual([
    'area loja',
    'area nenhuma',
    'area servicos',
    'profissao salao',
    'total total',
  ]);
});

test('who is blocked is refused by the functions too, and nobody blocks themselves', async () => {
  const set = (user: string, blocked: boolean) =>
    boss.client.rpc('admin_set_blocked', { p_user: user, p_blocked: blocked });
  // The address is one that the function refuses with a normal answer, so there is no error and no
  // status as long as the caller is let in.
  const calendar = async () =>
    (await ana.client.functions.invoke('ics-fetch', { body: { url: 'http://x' } })).error?.context.status;
  expect((await set(boss.id, true)).error?.message).toContain('própria');
  expect(await calendar()).toBeUndefined();

  expect((await set(ana.id, true)).error).toBeNull();
  // Ana is still signed in with the session from before, so the block works without waiting for it
  // to end.
  expect(await calendar()).toBe(401);
  expect(await ask('admin_users', { p_search: ana.email })).toMatchObject([{ blocked: true }]);

  // Undone at the end, because the last test uses Ana again.
  expect((await set(ana.id, false)).error).toBeNull();
  expect(await calendar()).toBeUndefined();
});

test('a blocked administrator runs nothing any more', async () => {
  const other = await backend.newUser();
  await backend.db.query('insert into private.admins (user_id) values ($1::uuid)', [other.id]);
  expect((await other.client.rpc('is_admin')).data).toBe(true);
  await boss.client.rpc('admin_set_blocked', { p_user: other.id, p_blocked: true }).throwOnError();
  expect((await other.client.rpc('is_admin')).data).toBe(false);
  // 42501 is the Postgres code for insufficient privilege: the call is refused, not answered with
  // an empty list.
  expect((await other.client.rpc('admin_users')).error?.code).toBe('42501');
});

test('the account that the server is told of runs the service from its first sign-in', async () => {
  // Set before the account exists, with a capital and a trailing blank that the address of the
  // account lacks; both must not matter in the comparison.
  backend.backend.admin = 'Chefe@example.com ';
  const chief = await backend.newUser('chefe@example.com');
  expect((await chief.client.rpc('is_admin')).data).toBe(true);
  expect((await ana.client.rpc('is_admin')).data).toBe(false);
});
