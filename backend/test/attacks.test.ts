/*
 * Plays the rival, the stranger and the careless sender against one shared backend, and checks
 * that accounts can't reach into each other, that limits hold and that huge input stays cheap.
 * Businesses write through their own clients with `write`, strangers call functions through a new
 * client with `asStranger`, and `granted` counts how many of a batch of calls got through. Clocks
 * are never waited for: ages are changed by SQL. Because the database is shared, settings that
 * apply to everybody, such as the room for records, have to be put back by the test that changes
 * them.
 */
import { LONGEST_LINE } from '../../lib/form/longest';
import { addDays, today } from '../../lib/format/dates';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness, type Business } from './business';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/**
 * `updated_at` stands before the spread, so a row can bring its own. The query is sent only once
 * it is awaited, and a refusal comes back in `error` unless the caller adds `throwOnError`.
 */
const write = ({ client }: Pick<Business, 'client'>, table: string, row: object) =>
  client.from(table).upsert({ updated_at: Date.now(), ...row });
const asStranger = (name: Parameters<typeof call>[1], args: object) => call(backend.client(), name, args);
/** How many of these calls were granted. */
const granted = async (calls: Promise<unknown>[]) =>
  (await Promise.allSettled(calls)).filter(({ status }) => status === 'fulfilled').length;
/**
 * Gives a different, well-formed number for each place: 1 becomes (71) 980000001. The sum keeps
 * its eight digits for the small places used here.
 */
const phoneOf = (place: number) => `(71) 9${80000000 + place}`;

describe('a rival who knows the link of a client', () => {
  // Both are undefined until `beforeAll` has run, hence the `!` wherever the tests use them.
  let [victim, rival]: Business[] = [];
  beforeAll(async () => {
    victim = await openBusiness(backend, { name: 'Ana', queue_enabled: true });
    rival = await openBusiness(backend, { name: 'Rival' });
  });

  // Each row names a table, the function through which a stranger reads it by token, and the
  // fields such a record needs. `as const` keeps the function names literal, which the type of
  // `asStranger` asks for.
  test.each([
    ['quotes', 'get_quote', { total: 900, status: 'enviado' }],
    ['walkins', 'get_queue_ticket', { status: 'fila', joined_at: Date.now() }],
    ['class_bookings', 'get_class_booking', { group_id: 'yoga', date: today() }],
  ] as const)('puts nothing of its own in its place: %s', async (table, page, row) => {
    // The booking row names the group "yoga", so both accounts need a group with that id.
    for (const business of [victim!, rival!])
      await write(business, 'class_groups', { id: 'yoga' }).throwOnError();
    const token = `link of ${table}`;
    await write(victim!, table, { id: 'a', token, ...row }).throwOnError();
    // The rival first copies id and token of the victim, then sends the same row again, which
    // takes the update path of the upsert, and then tries the token under a new id. `total:
    // undefined` is dropped from the JSON, so the victim's 900 isn't copied along.
    for (const id of ['a', 'a', 'b'])
      await write(rival!, table, { id, token, ...row, total: undefined }).throwOnError();
    expect(await asStranger(page, { p_token: token })).toMatchObject({ professional: 'Ana' });

    // Its own records are kept, each behind a link of its own.
    const { data } = await rival!.client.from(table).select('token').throwOnError();
    const tokens = data!.map((kept) => kept.token as string);
    // The rival keeps two rows, "a" and "b". Together with the victim's token that makes three
    // different values; had one row kept the copied token, or had both got the same new one, the
    // set would be smaller.
    expect(new Set([token, ...tokens]).size).toBe(3);
    expect(await asStranger(page, { p_token: tokens[0] })).toMatchObject({ professional: 'Rival' });
  });

  test('shows no gift card of its own by the code, until the other account is gone', async () => {
    const former = await openBusiness(backend, { name: 'Antes' });
    await write(former, 'gift_cards', { id: 'g', code: 'VP12345678', amount: 50 }).throwOnError();
    // The second card with the same code is stored without an error, but the lookup goes on
    // showing the one that was there first. It comes into view once the first account is deleted.
    await write(rival!, 'gift_cards', { id: 'g', code: 'VP12345678', amount: 1 }).throwOnError();
    const shown = () => asStranger('get_gift_card', { p_code: 'VP12345678' });
    expect(await shown()).toMatchObject({ professional: 'Antes', amount: 50 });
    await former.client.rpc('delete_my_account', { confirm: 'EXCLUIR' }).throwOnError();
    expect(await shown()).toMatchObject({ professional: 'Rival' });
  });
});

test('a stranger who types name and phone number of somebody in the queue gets nothing of theirs', async () => {
  const business = await openBusiness(backend, { queue_enabled: true });
  // The phone number is fixed, so each call after the first is about somebody who is already
  // waiting. Only name and key vary.
  const join = (p_name: string, p_key?: string) =>
    business.ask('join_queue', { p_name, p_phone: phoneOf(1), p_key });
  // The key has 32 characters, as does the wrong one below, so the refusal there depends on its
  // value and not on its length. Without a key even the right name and number get nothing.
  const key = 'k7'.repeat(16);
  const token = await join('Zélia Prado', key);
  for (const name of ['Curioso', 'Zélia Prado']) await expect(join(name)).rejects.toThrow('já está na fila');
  await expect(join('Zélia Prado', 'x'.repeat(32))).rejects.toThrow('já está na fila');
  // Her own page, whose answer got lost.
  expect(await join('Zélia Prado', key)).toBe(token);
  // The repeated call gave back the old token and didn't add a second place.
  expect(await business.ask('get_queue')).toMatchObject({ waiting: 1 });
});

describe('campaigns', () => {
  // Asks the database directly for the mails a campaign may send and returns their addresses, so
  // the length of the result is the number of mails granted.
  const claim = async ({ id }: Pick<Business, 'id'>, campaign: string, clients: string[]) => {
    const sql = 'select public.claim_campaign_mails($1::uuid, $2, $3::text[], 100) as claim';
    const [row] = await backend.db.query<{ claim: { mails: { to: string }[] } }>(sql, [
      id,
      campaign,
      clients,
    ]);
    return row!.claim.mails.map(({ to }) => to);
  };
  const ids = Array.from({ length: 100 }, (_, place) => `c${place}`);
  const withClients = async () => {
    const business = await openBusiness(backend);
    const rows = ids.map((id) => ({ id, email: `${id}@x.com`, updated_at: 1 }));
    await business.client.from('clients').insert(rows).throwOnError();
    return business;
  };

  test('of ever new accounts use up nobody else’s mails, not even when they are deleted', async () => {
    const honest = await withClients();
    // An account eight days old no longer counts as new, so the honest sender doesn't draw on what
    // new accounts share.
    await backend.db.query(
      `update auth.users set created_at = now() - interval '8 days' where id = $1::uuid`,
      [honest.id],
    );
    let sent = 0;
    for (let account = 0; account < 6; account++) {
      const fresh = await withClients();
      sent += (await claim(fresh, 'c', ids)).length;
      // The account goes right after its claim. If its mails were forgotten with it, the next new
      // account would start from zero again.
      await fresh.client.rpc('delete_my_account', { confirm: 'EXCLUIR' }).throwOnError();
    }
    // Six accounts ask for 100 mails each, 600 together, and get 400. The older account afterwards
    // still gets its full hundred.
    expect(sent).toBe(400);
    expect(await claim(honest, 'c', ids)).toHaveLength(100);
  });

  test('reach nobody who has unsubscribed, however the sender writes the address', async () => {
    const business = await openBusiness(backend);
    await backend.db.query(
      `update auth.users set created_at = now() - interval '8 days' where id = $1::uuid`,
      [business.id],
    );
    // Writes the same client again with `email_opt_out` false, so a later refusal can't come from
    // the client's own flag but has to come from the address.
    const set = (email: string) =>
      write(business, 'clients', { id: 'alvo', email, email_opt_out: false }).throwOnError();
    await set('alvo@x.com');
    // Shows that the address is served before the opt-out; otherwise the empty answers below would
    // prove nothing.
    expect(await claim(business, 'first', ['alvo'])).toEqual(['alvo@x.com']);
    await business.ask('email_optout', { p_email: 'alvo@x.com' });
    // The spellings vary capitals and spaces, add a tag after a plus sign, put a second address in
    // front, or wrap the address in a display name or a group.
    for (const email of [
      'alvo@x.com',
      'ALVO@x.com ',
      'alvo+1@x.com',
      'a,alvo@x.com',
      'a <alvo@x.com>',
      'x:alvo@x.com;',
    ]) {
      await set(email);
      // The spelling serves as the campaign's name too. Each claim thus belongs to a new campaign,
      // and an empty answer can't mean that this client was already served in it.
      expect(await claim(business, email, ['alvo'])).toEqual([]);
    }
  });
});

test('events at the end of time break the console for nobody, and a blocked account writes none', async () => {
  const [operator, vandal] = [await backend.newUser(), await backend.newUser()];
  // The `admin_` functions below are called as this user, who has to be listed among the admins
  // first.
  await backend.db.query('insert into private.admins values ($1::uuid)', [operator.id]);
  const kinds = ['open', 'login', 'error', 'milestone'];
  // Three moments times four kinds make twelve events. Postgres accepts "infinity" and "-infinity"
  // as timestamps, but JavaScript can't parse them as dates.
  const events = ['infinity', '-infinity', '2999-01-01'].flatMap((at) =>
    kinds.map((kind) => ({ kind, name: 'primeiro_cliente', platform: 'android', at })),
  );
  await vandal.client.from('app_events').insert(events).throwOnError();
  await write(vandal, 'edu_progress', { id: 'settings', done: [1], quizzes: 'x' }).throwOnError();

  // Only the answers of the first two functions are looked at. The other three just have to
  // succeed, since `throwOnError` rejects the whole batch if one of them fails.
  const [people, errors] = await Promise.all(
    ['admin_users', 'admin_errors', 'admin_overview', 'admin_auth_stats', 'admin_edu_stats'].map(
      async (name) => (await operator.client.rpc(name).throwOnError()).data,
    ),
  );
  await operator.client.rpc('admin_activation', { p_days: 30 }).throwOnError();
  const moments = [
    ...people.map(({ last_seen }: { last_seen: string }) => last_seen),
    ...errors.map(({ at }: { at: string }) => at),
  ];
  // Leaves 25 hours of room from now. The filter asks for "not earlier than this" in the negative
  // because `Date.parse` gives NaN for "infinity": NaN compares as false, so the negation catches
  // it, where a plain `>=` would let it through.
  const latest = Date.now() + 25 * 3_600_000;
  expect(moments.filter((at) => at !== null && !(Date.parse(at) < latest))).toEqual([]);

  await backend.db.query('insert into private.blocked_users values ($1::uuid)', [vandal.id]);
  // 42501 is the Postgres code for missing privileges. The same signed-in client could write this
  // event a moment ago, so being blocked works at once and not only at the next sign-in.
  expect((await vandal.client.from('app_events').insert(events[0]!)).error?.code).toBe('42501');
});

test('a name of four million letters is refused, in whatever table others read it', async () => {
  const business = await openBusiness(backend, { vitrine: { listed: true } });
  // In UTF-8 an "é" takes two bytes, so this is about 8 MB of text.
  const long = 'é'.repeat(4_000_000);
  const tries = [
    write(business, 'profiles', { user_id: business.id, name: long }),
    write(business, 'profiles', { user_id: business.id, profession: long }),
    write(business, 'profiles', { user_id: business.id, vitrine: { listed: true, highlights: [long] } }),
    write(business, 'clients', { id: 'c', email: long }),
    write(business, 'services', { id: 's', name: long }),
    write(business, 'products', { id: 'p', name: long }),
    write(business, 'team_members', { id: 't', name: long }),
    write(business, 'class_groups', { id: 'c', name: long }),
    write(business, 'quotes', { id: 'q', notes: long }),
  ];
  // 23514 is a violated check constraint. Expecting that code makes sure each write fails for its
  // length and not for a missing right or a timeout.
  for (const { error } of await Promise.all(tries)) expect(error?.code).toBe('23514');
  // What a field of the app takes is taken here.
  await write(business, 'services', { id: 's', name: 'é'.repeat(LONGEST_LINE) }).throwOnError();
});

test('a question of four million letters keeps nobody waiting', async () => {
  // Ten businesses with 500 coupons each make 5,000 coupons, so work that is repeated for each
  // business or coupon adds up visibly.
  const coupons = Array.from({ length: 500 }, (_, place) => ({
    code: `C${place}`,
    kind: 'percent',
    amount: 5,
  }));
  const [business] = await Promise.all(
    Array.from({ length: 10 }, () => openBusiness(backend, { vitrine: { listed: true }, coupons })),
  );
  const long = 'é'.repeat(4_000_000);
  // `cpuUsage` counts in microseconds and, given an earlier reading, returns the difference.
  // Opening the businesses and building the long text come before this reading and don't count.
  // The limit of 10,000,000 is 10 seconds.
  const begin = process.cpuUsage();
  await asStranger('get_directory', { p_q: long, p_city: long, p_profession: long });
  expect(await business!.ask('check_coupon', { p_service: 'corte', p_code: long })).toEqual({ ok: false });
  // How long the embedded database worked: other work on the machine doesn't stretch that. It is 4 seconds, and 27 where
  // the question is read anew for each business.
  expect(process.cpuUsage(begin).user).toBeLessThan(10_000_000);
}, 120_000);

// Each row has a title, one SQL statement that fills the account given as $1, and the request to
// be measured. The requests differ, but each answer names the professional, so one assertion shows
// for all of them that real data came back. In the second row, visits up to 4,000 are still to
// come and the rest are done and belong to a package; "visit 999" is one of those to come.
test.each([
  [
    'classes with 33,000 members each',
    `insert into class_groups (user_id, id, days, time, members, online, updated_at)
     select $1::uuid, class, '[0, 1, 2, 3, 4, 5, 6]', '23:59', (select jsonb_agg(1) from generate_series(1, 33000)), true, 1
       from generate_series(1, 10) class`,
    (business: Business) => business.ask('get_public_classes'),
  ],
  [
    'a client with 8,000 visits',
    `with bought as (
       insert into packages (user_id, id, client_id, sessions_total, updated_at) values ($1::uuid, 'p', 'c', 1, 1))
     insert into appointments (user_id, id, client_id, date, status, package_id, confirm_token, updated_at)
     select $1::uuid, visit, 'c', '2999-01-01', case when visit > 4000 then 'Realizado' else 'Agendado' end,
            case when visit > 4000 then 'p' end, 'visit ' || visit, 1
       from generate_series(1, 8000) visit`,
    () => asStranger('get_booking', { p_token: 'visit 999' }),
  ],
  [
    '30,000 clients who want no mail',
    `insert into clients (user_id, id, email, email_opt_out, updated_at)
     select $1::uuid, client, repeat('a+', 900) || '@x.co', true, 1 from generate_series(1, 30000) client`,
    async ({ id }: Business) => {
      const claim = `claim_campaign_mails($1::uuid, 'c', array(select generate_series(1, 3000)::text), 50)`;
      return (await backend.db.query<{ claim: unknown }>(`select ${claim} as claim`, [id]))[0]!.claim;
    },
  ],
])('%s: what asks for them keeps nobody waiting', async (_, stored, ask) => {
  const business = await openBusiness(backend);
  await backend.db.query(stored, [business.id]);
  // Read after the rows are stored, so only the request itself counts against the 2.5 seconds.
  const begin = process.cpuUsage();
  expect(await ask(business)).toMatchObject({ professional: 'Studio Ana' });
  expect(process.cpuUsage(begin).user).toBeLessThan(2_500_000);
});

// The embedded database can't end a statement.
const onServer = process.env.DATABASE_URL ? test : test.skip;
onServer('a request of a stranger is ended after ten seconds, whatever it calls', async () => {
  // The function turns `statement_timeout` off for its own transaction and then sleeps for 20
  // seconds, so the test also covers code that tries to lift the limit from within. The grant is
  // needed because the caller isn't signed in. 57014 is the code of a cancelled query.
  await backend.db.exec(`
    create function for_ever() returns void language plpgsql
      as $$ begin perform set_config('statement_timeout', '0', true), pg_sleep(20); end $$;
    grant execute on function for_ever to anon`);
  expect((await backend.client().rpc('for_ever')).error?.code).toBe('57014');
});

test('of thousands of services, people and classes others read the first few hundred', async () => {
  const business = await openBusiness(backend);
  const many = Array.from({ length: 2_000 }, (_, place) => ({
    id: `${place}`,
    position: place,
    updated_at: 1,
  }));
  await business.client.from('services').insert(many).throwOnError();
  const people = many.map(({ id }) => ({ id, name: id, active: true, online: true, updated_at: 1 }));
  await business.client.from('team_members').insert(people).throwOnError();
  const { services, members } = (await business.ask('get_public_agenda'))!;
  // Of 2,000 stored services 300 are shown, and of as many people 200. The inserts themselves
  // succeed: the limit is on what others read, not on what the owner keeps.
  expect([services.length, members.length]).toEqual([300, 200]);

  // The classes meet on all seven days, so one class may be listed for several dates. That is why
  // the count below goes by distinct `group_id` and not by entries.
  const usual = { days: [0, 1, 2, 3, 4, 5, 6], time: '23:59', online: true, updated_at: 1 };
  const classes = Array.from({ length: 2_000 }, (_, place) => ({ id: `${place}`, ...usual }));
  await business.client.from('class_groups').insert(classes).throwOnError();
  const shown = (await business.ask('get_public_classes'))!.classes;
  expect(new Set(shown.map((one) => one.group_id)).size).toBe(200);
});

test('an account that is full takes no more records, but changes and deletes those that it has', async () => {
  const [full, other] = [await backend.newUser(), await backend.newUser()];
  const names = ['Ana', 'Bia', 'Caio'];
  await full.client
    .from('clients')
    .insert(names.map((name) => ({ id: name, name, updated_at: 1 })))
    .throwOnError();
  // This setting holds for all accounts of the shared backend. The last line of the test raises it
  // again, as later tests store more than three records.
  await backend.db.query('update private.room set rows = 3');
  // The three records are clients and the fourth would be a product, so the limit counts across
  // tables. P0001 is what an exception raised in a database function carries.
  const { error } = await write(full, 'products', { id: 'bolo' });
  expect(error).toMatchObject({ code: 'P0001', message: expect.stringContaining('limite') });
  // Neither does one of them grow without end.
  expect((await write(full, 'clients', { id: 'Ana', notes: 'é'.repeat(10_000) })).error).not.toBeNull();

  // Ana is renamed and Bia is marked as deleted, which keeps her row. Both go through an upsert on
  // existing ids, with an `updated_at` of 2 above the stored 1, and a full account has to accept
  // that.
  const changes = [
    { id: 'Ana', name: 'Ana Lima', deleted: false },
    { id: 'Bia', name: 'Bia', deleted: true },
  ];
  const sent = changes.map((change) => ({ ...change, updated_at: 2 }));
  await full.client.from('clients').upsert(sent).throwOnError();
  // An id this account never had is accepted when it arrives already deleted. The next line shows
  // that another account still has room of its own.
  await write(full, 'clients', { id: 'made elsewhere', deleted: true }).throwOnError();
  await write(other, 'products', { id: 'bolo' }).throwOnError();
  await backend.db.query('update private.room set rows = 1000000');
});

describe('one internet address with ever new phone numbers', () => {
  test('fills no queue', async () => {
    const business = await openBusiness(backend, { queue_enabled: true });
    const people = Array.from({ length: 50 }, (_, place) =>
      business.ask('join_queue', { p_name: `Pessoa ${place}`, p_phone: phoneOf(place) }),
    );
    // All fifty come from this machine with different numbers and side by side, and exactly twenty
    // get in.
    expect(await granted(people)).toBe(20);
  });

  // Each row is the number of places and how many of them one address gets: 6 of 20, 4 of 5, and 2
  // of 2.
  test.each([
    [20, 6],
    [5, 4],
    // A couple comes together.
    [2, 2],
  ])('takes of a class with %i places only %i', async (capacity, taken) => {
    const business = await openBusiness(backend);
    const days = [0, 1, 2, 3, 4, 5, 6];
    await write(business, 'class_groups', {
      id: 'yoga',
      days,
      time: '19:00',
      capacity,
      online: true,
    }).throwOnError();
    // Starts from the day the backend reports, which may differ from this machine's. Tomorrow at
    // 19:00 is still ahead at whatever hour the test runs, and the class meets every day, so the
    // weekday doesn't matter.
    const p_date = addDays((await business.ask('get_public_agenda'))!.today, 1);
    const people = Array.from({ length: capacity }, (_, place) =>
      business.ask('book_class', {
        p_group: 'yoga',
        p_date,
        p_name: `Pessoa ${place}`,
        p_phone: phoneOf(place),
      }),
    );
    expect(await granted(people)).toBe(taken);
    // Somebody else finds what is left.
    await backend.db.query('delete from private.tries');
    const { token } = await business.ask('book_class', {
      p_group: 'yoga',
      p_date,
      p_name: 'Ana',
      p_phone: phoneOf(99),
    });
    // With 20 or 5 places some are left after the first batch, so the newcomer is confirmed. With
    // 2 both are gone (2 < 2 is false), and the newcomer goes on the waiting list.
    const status = taken < capacity ? 'confirmado' : 'espera';
    expect(await asStranger('get_class_booking', { p_token: token })).toMatchObject({ status });
  });

  test.each([
    ['08:00', '18:00', 6],
    ['08:00', '12:00', 3],
  ])('leaves times of a day from %s to %s to others', async (opens, closes, taken) => {
    // Gives all seven weekdays the same single span, such as 08:00 to 18:00, so tomorrow is open
    // whichever day it is.
    const hours = Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [day, [[opens, closes]]]));
    const business = await openBusiness(backend, { working_hours: hours, slot_step: 60 });
    const p_date = addDays((await business.ask('get_public_agenda'))!.today, 1);
    const times = await business.ask('get_public_slots', { p_service: 'corte', p_date });
    // Asks for every time that is offered, each with another phone number. The longer day yields 6
    // visits and the shorter one 3, so the share grows with the hours that are open.
    const requests = times.map((p_time, place) =>
      business.ask('request_booking', {
        p_service: 'corte',
        p_date,
        p_time,
        p_name: 'Pessoa',
        p_phone: phoneOf(place),
      }),
    );
    expect(await granted(requests)).toBe(taken);
  });

  test('a phone number has a few visits to come, and no more', async () => {
    const business = await openBusiness(backend);
    const { today: day } = (await business.ask('get_public_agenda'))!;
    // The same number books the same hour on a different day each time, so no request fails
    // because its time is taken.
    const book = (place: number) =>
      business.ask('request_booking', {
        ...{ p_service: 'corte', p_time: '10:00', p_name: 'Pessoa', p_phone: phoneOf(1) },
        p_date: addDays(day, place + 1),
      });
    // After each booking all visits are made one hour and a millisecond older. The ten bookings
    // thus look spread over ten hours, and the eleventh is refused for the visits still to come,
    // not for its pace.
    for (let place = 0; place < 10; place++) {
      await book(place);
      // An hour later.
      await backend.db.query(`update public.appointments set created_at = created_at - 3600001`);
    }
    await expect(book(10)).rejects.toThrow('muitos pedidos');
  });
});

test('the address of a business is its own in capitals too, and nobody gets that of one that is gone', async () => {
  const business = await openBusiness(backend, { name: 'Estúdio Único' });
  const capitals = business.slug.toUpperCase();
  const rival = await openBusiness(backend, { name: 'Rival' });
  // The rival tries a taken address in capitals and then a free one, each by upsert and by a plain
  // update with a later `updated_at`. The upsert has to go through without an error, yet neither
  // way may change the address.
  for (const booking_slug of [capitals, 'livre']) {
    await write(rival, 'profiles', { user_id: rival.id, booking_slug }).throwOnError();
    await rival.client
      .from('profiles')
      .update({ booking_slug, updated_at: Date.now() + 9 })
      .eq('user_id', rival.id);
  }
  expect(await rival.ask('get_public_agenda')).toMatchObject({ professional: 'Rival' });
  expect(await asStranger('get_public_agenda', { p_slug: capitals })).toMatchObject({
    professional: 'Estúdio Único',
  });
  // The free address leads nowhere either: writing the profile doesn't let an account choose its
  // own.
  expect(await asStranger('get_public_agenda', { p_slug: 'livre' })).toBeNull();

  await business.client.rpc('delete_my_account', { confirm: 'EXCLUIR' }).throwOnError();
  // The old address stays reserved after the deletion, so a new business of the same name gets
  // four digits after it.
  expect((await openBusiness(backend, { name: 'Estúdio Único' })).slug).toMatch(/^estudio-unico-\d{4}$/);
});

test('the files of an account that went in the middle of clearing up are removed by night', async () => {
  const [gone, here] = [await backend.newUser(), await backend.newUser()];
  // The first folder of the path is the id of the account, which ties a file to its owner.
  const save = ({ id, client }: typeof gone) =>
    client.storage.from('photos').upload(`${id}/visit/a.jpg`, 'x');
  for (const user of [gone, here]) expect((await save(user)).error).toBeNull();
  await gone.client.rpc('delete_my_account', { confirm: 'EXCLUIR' }).throwOnError();
  // Deleting the account leaves its file in storage. The nightly job runs in the database first,
  // and then the function is called that reports how many files it removed.
  await backend.db.query('select private.nightly()');
  const answer = await fetch(`${backend.url}/functions/v1/clean-up`, { method: 'POST' });
  expect(await answer.json()).toEqual({ removed: 1 });
  // The query has no filter, so it also relies on no other test here leaving files behind.
  expect(await backend.db.query('select name from storage.objects')).toEqual([
    { name: `${here.id}/visit/a.jpg` },
  ]);
});
