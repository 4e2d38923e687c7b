/*
 * Asks PostgreSQL's own catalogs about rules that hold for the whole schema, so a table or
 * function that a later migration adds is covered without a new test. Most queries select the
 * names that break a rule and expect none, which makes a failure print the culprits. The two lists
 * of procedures are compared in the order of the queries, so they have to stay sorted by name. The
 * last test leaves a table and functions behind in the shared database and therefore comes after
 * the others.
 */
import { startBackend, type TestBackend } from './backend';

/** Procedures that strangers may call, for the public pages. A function that is open by mistake fails here. */
const publicProcedures: string[] = [
  'book_class',
  'cancel_class_booking',
  'check_coupon',
  'checkin',
  'email_optout',
  'get_accountant_share',
  'get_booking',
  'get_brand',
  'get_checkin',
  'get_class_booking',
  'get_client_portal',
  'get_directory',
  'get_gift_card',
  'get_intake',
  'get_loyalty_points',
  'get_page_style',
  'get_page_style_by_token',
  'get_public_agenda',
  'get_public_catalog',
  'get_public_classes',
  'get_public_slots',
  'get_queue',
  'get_queue_ticket',
  'get_quote',
  'get_rating',
  'is_account_deleted',
  'join_queue',
  'leave_queue',
  'rate_booking',
  'redeem_loyalty_points',
  'report_deposit',
  'request_booking',
  'respond_booking',
  'respond_quote',
  'submit_intake',
];

/** Procedures of those who run the service, with what a call needs. Each has to check by itself who asks. */
const adminProcedures: Record<string, object> = {
  admin_activation: { p_days: 30 },
  admin_auth_stats: {},
  admin_boot_times: { p_days: 30 },
  admin_edu_stats: {},
  admin_errors: {},
  admin_overview: {},
  admin_set_blocked: { p_user: '00000000-0000-0000-0000-000000000000', p_blocked: true },
  admin_users: {},
};

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/**
 * Runs on the database connection itself and not through the API; the query has to call its column
 * "name".
 */
const names = async (sql: string) => (await backend.db.query<{ name: string }>(sql)).map((row) => row.name);

// The kinds are ordinary tables (r) and partitioned ones (p).
test('every table has row security', async () => {
  expect(
    await names(`select relname as name from pg_class where relnamespace = 'public'::regnamespace
                   and relkind in ('r', 'p') and not relrowsecurity`),
  ).toEqual([]);
});

// Looks for a foreign key (f) that deletes in cascade (c) and consists of user_id alone. A key
// over several columns that include user_id does not count.
test('the rows of every table go with the account that they belong to', async () => {
  expect(
    await names(`select table_name as name from information_schema.columns c
                  where column_name = 'user_id' and table_schema = 'public' and not exists (
                    select from pg_constraint where conrelid = format('public.%I', c.table_name)::regclass
                       and contype = 'f' and confdeltype = 'c' and conkey = array(
                         select attnum from pg_attribute where attrelid = conrelid and attname = 'user_id'))`),
  ).toEqual([]);
});

// Checks that the trigger is there by its name, not what it does.
test('the rows of every table count towards what an account may keep', async () => {
  expect(
    await names(`select table_name as name from information_schema.columns c
                  where column_name = 'user_id' and table_schema = 'public' and not exists (
                    select from pg_trigger where tgrelid = format('public.%I', c.table_name)::regclass
                       and tgname = 'count_rows')`),
  ).toEqual([]);
});

// A policy may have only one of the two conditions, and the other is null. concat reads null as
// empty text, while joining with || would give null and let the policy slip through the filter.
test('no rows are open to a blocked account', async () => {
  expect(
    await names(`select tablename as name from pg_policies where 'authenticated' = any (roles)
                    and concat(qual, with_check) not like '%private.active_user()%'`),
  ).toEqual([]);
});

// prosecdef marks functions that run with the rights of their owner. Those without any setting
// have a null proconfig, and without coalesce the comparison would be null too and they would go
// unreported.
test('no function lends its rights to whoever can change the search path', async () => {
  expect(
    await names(`select proname as name from pg_proc
                  where pronamespace in ('public'::regnamespace, 'private'::regnamespace) and prosecdef
                    and not coalesce(array_to_string(proconfig, ',') like '%search_path=%', false)`),
  ).toEqual([]);
});

// Functions with the same name and other arguments appear once, because of distinct. The check
// includes rights that come from PUBLIC, not only those granted to anon.
test('strangers may call the public procedures and touch no table', async () => {
  expect(
    await names(`select distinct proname as name from pg_proc where pronamespace = 'public'::regnamespace
                    and has_function_privilege('anon', oid, 'execute') order by name`),
  ).toEqual(publicProcedures);
  // With several privileges in the list, the answer is true as soon as one of them is held.
  expect(
    await names(`select relname as name from pg_class where relnamespace = 'public'::regnamespace
                   and relkind in ('r', 'p', 'v') and has_table_privilege('anon', oid, 'select, insert, update, delete')`),
  ).toEqual([]);
});

test('the procedures of the administrators refuse everyone else', async () => {
  // A new procedure with this prefix fails here until it is listed above, and so is also called
  // below.
  expect(
    await names(`select proname as name from pg_proc where pronamespace = 'public'::regnamespace
                    and starts_with(proname, 'admin_') order by name`),
  ).toEqual(Object.keys(adminProcedures));
  const { client } = await backend.newUser();
  for (const [name, args] of Object.entries(adminProcedures)) {
    // The name is compared along with the message so that a failure tells which procedure it was.
    // The exact words show that the procedure's own check refused, and not a wrong argument or a
    // missing privilege.
    expect([name, (await client.rpc(name, args)).error?.message]).toEqual([
      name,
      'só para quem administra o serviço',
    ]);
  }
});

test('what later migrations make is closed until they open it', async () => {
  await backend.db
    .exec(`create table fresh (id int); create function fresh() returns int language sql as 'select 1';
                         create function private.fresh() returns int language sql as 'select 1'`);
  // PostgreSQL lets everyone execute a new function unless the default privileges say otherwise,
  // so these answers depend on that default having been changed, in both schemas.
  const [rights] = await backend.db.query(
    `select has_table_privilege('authenticated', 'fresh', 'select, insert, update, delete') as "table",
            has_function_privilege('authenticated', 'fresh()', 'execute') as function,
            has_function_privilege('authenticated', 'private.fresh()', 'execute') as helper`,
  );
  expect(rights).toEqual({ table: false, function: false, helper: false });
});
