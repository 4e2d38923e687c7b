/*
 * Runs the Supabase client against a table and functions made just for these tests, and checks
 * filters, error codes, row ownership and the handling of repeated or older edits. Two signed-in
 * users share the table, so what one writes can be looked for by the other. Queries on the
 * database handle see the rows of both users and are used to set up and to empty the table. The
 * reading tests share three rows, while each writing test starts from an empty table.
 */
import type { PostgrestFilterBuilder } from '@supabase/supabase-js';

import { startBackend, type TestBackend, type TestUser } from './backend';

let backend: TestBackend;
let ana: TestUser;
let bia: TestUser;

/**
 * The title defaults to the id and the time to 1000, so a later edit in these tests carries 2000
 * to count as newer.
 */
const note = (id: string, changes = {}) => ({ id, title: id, updated_at: 1000, ...changes });

beforeAll(async () => {
  backend = await startBackend();
  // The id, user_id, updated_at and synced_at columns used below are not in the create statement;
  // they come with the synced_table call. The function closed is missing from the grant, which the
  // 403 in the last test rests on. rename_all has no filter of its own, so only row rights limit
  // what it changes.
  await backend.db.exec(`
    create table notes (title text not null, price numeric(12, 2), day date, tags text[], data jsonb);
    select private.synced_table('notes');

    create function double(p_number int, p_plus int default 0) returns int language sql immutable
      as 'select p_number * 2 + p_plus';
    create function titles() returns table (id text, title text) language sql stable
      as 'select id, title from public.notes order by id';
    create function rename_all(p_title text) returns void language sql
      as 'update public.notes set title = p_title';
    create function refuse() returns int language plpgsql as $$ begin raise exception 'horário indisponível'; end $$;
    create function closed() returns int language sql as 'select 1';
    grant execute on function double, titles, rename_all, refuse to authenticated;`);
  [ana, bia] = await Promise.all([backend.newUser(), backend.newUser()]);
});
afterAll(() => backend.stop());

describe('reading', () => {
  beforeAll(async () => {
    // The rows differ in shape, and what a row leaves out is stored as null. Row c has no price,
    // day or tags, which the null cases below depend on.
    const { error } = await ana.client.from('notes').insert([
      note('a', {
        title: 'Corte, barba',
        price: 12.5,
        day: '2027-01-05',
        tags: ['x', 'y'],
        data: { vip: true },
      }),
      note('b', { title: 'Pé (mão)', price: 100, day: '2027-01-06', tags: ['y'] }),
      note('c', { title: '50% "off"', price: null, day: null, data: { vip: false } }),
    ]);
    expect(error).toBeNull();
  });
  // Also removes the 1010 rows of the other user, so that the writing tests begin with an empty
  // table.
  afterAll(() => backend.db.query('delete from notes'));

  type Notes = PostgrestFilterBuilder<never, never, never, { id: string }[]>;
  // Each case holds the expected ids in order, joined by spaces, and the filter that should find
  // them. Comparisons drop null: price.gt.50 never finds c. In the case with not.and, a and b pass
  // the first branch and c the second, then the price below 50 leaves only a, since 100 is too
  // high and null compares to nothing. Titles with commas and brackets check that a list is not
  // split inside a value.
  test.each<[string, (notes: Notes) => PromiseLike<{ data: { id: string }[] | null }>]>([
    ['a', (notes) => notes.eq('price', 12.5)],
    ['b c', (notes) => notes.neq('id', 'a')],
    ['b', (notes) => notes.gt('price', 12.5).lte('price', 100)],
    ['a', (notes) => notes.gte('day', '2027-01-05').lt('day', '2027-01-06')],
    ['a b', (notes) => notes.in('title', ['Corte, barba', 'Pé (mão)', "'; drop table notes"])],
    ['', (notes) => notes.in('id', [])],
    ['b', (notes) => notes.ilike('title', 'PÉ%')],
    ['', (notes) => notes.like('title', 'PÉ%')],
    ['c', (notes) => notes.is('price', null)],
    ['a b', (notes) => notes.not('price', 'is', null)],
    ['a', (notes) => notes.contains('data', { vip: true })],
    ['a b', (notes) => notes.contains('tags', ['y'])],
    ['b', (notes) => notes.containedBy('tags', ['y', 'z'])],
    ['a', (notes) => notes.overlaps('tags', ['x', 'z'])],
    ['a c', (notes) => notes.or('title.eq."Corte, barba",and(price.is.null,day.is.null)')],
    ['b', (notes) => notes.or('price.gt.50,id.in.(c)').not('title', 'ilike', '%off%')],
    ['a', (notes) => notes.or('not.and(price.is.null,day.is.null),id.eq.c').lt('price', 50)],
    ['b a', (notes) => notes.order('price', { ascending: false, nullsFirst: false }).limit(2)],
    ['c b', (notes) => notes.order('id', { ascending: false }).range(0, 1)],
    ['b', (notes) => notes.order('id').range(1, 1)],
  ])('finds "%s" with case %#', async (ids, filter) => {
    // The callback only adds to the builder; the request goes out when the result is awaited.
    const { data } = await filter(ana.client.from('notes').select('id') as unknown as Notes);
    expect(data?.map((row) => row.id).join(' ')).toBe(ids);
  });

  test('gives columns by other names and types, money and moments as numbers', async () => {
    // As a number the price is 12.5, but cast to text it keeps the two decimals of numeric(12, 2)
    // and reads 12.50.
    const { data } = await ana.client
      .from('notes')
      .select('name:title, price, text:price::text, updated_at')
      .eq('id', 'a')
      .single();
    expect(data).toEqual({ name: 'Corte, barba', price: 12.5, text: '12.50', updated_at: 1000 });
  });

  test('one row means exactly one', async () => {
    const notes = () => ana.client.from('notes').select();
    // Three rows match, so asking for a single one is an error. With maybeSingle, no row at all is
    // a valid answer of null.
    expect((await notes().single()).error?.code).toBe('PGRST116');
    expect(await notes().eq('id', 'z').maybeSingle()).toMatchObject({ data: null, error: null });
  });

  // An unknown column gives 400 either way, but with another code when written than when read.
  // Functions are looked up by name together with argument names, so double with p_page counts as
  // not found.
  test.each([
    ['a column', () => ana.client.from('notes').select('page'), 400, '42703', 'does not exist'],
    ['a filter', () => ana.client.from('notes').select().eq('page', 1), 400, '42703', 'does not exist'],
    ['a table', () => ana.client.from('pages').select(), 404, 'PGRST205', "'public.pages'"],
    [
      'a written column',
      () => ana.client.from('notes').insert({ page: 1 }),
      400,
      'PGRST204',
      "find the 'page' column",
    ],
    ['a function', () => ana.client.rpc('page'), 404, 'PGRST202', 'Could not find the function'],
    ['an argument', () => ana.client.rpc('double', { p_page: 1 }), 404, 'PGRST202', 'double(p_page)'],
  ])('%s that is not there is told apart', async (_, request, status, code, message) => {
    expect(await request()).toMatchObject({
      status,
      error: { code, message: expect.stringContaining(message) },
    });
  });

  test('answers are cut at 1,000 rows, the count is whole', async () => {
    // Inserted as the other user, whose count is not mixed with the three rows above. A limit of
    // 5000 does not lift the cap: 1000 rows come back while the count says 1010. Leaving out n1
    // gives 1009, as n10 and the like still match.
    const many = Array.from({ length: 1010 }, (_, number) => note(`n${number}`));
    expect((await bia.client.from('notes').insert(many)).error).toBeNull();
    const page = await bia.client.from('notes').select('id', { count: 'exact' }).limit(5000);
    expect([page.data?.length, page.count]).toEqual([1000, 1010]);
    const head = await bia.client.from('notes').select('*', { count: 'exact', head: true }).neq('id', 'n1');
    expect(head).toMatchObject({ data: null, count: 1009 });
  });
});

describe('writing', () => {
  afterEach(() => backend.db.query('delete from notes'));

  test('users never see, change or take over the rows of others', async () => {
    await ana.client.from('notes').insert(note('a'));
    const notes = bia.client.from('notes');
    expect((await notes.select()).data).toEqual([]);
    // A row of another user is simply not found, so the update gives an empty list and no error.
    // Writing under a foreign user_id, or giving one's own row away, is an error instead.
    expect((await notes.update({ title: 'mine', updated_at: 2000 }).eq('id', 'a').select()).data).toEqual([]);
    expect((await notes.upsert(note('a', { user_id: ana.id, updated_at: 2000 }))).error?.code).toBe('42501');
    const planted = ana.client.from('notes').update({ user_id: bia.id, updated_at: 2000 }).eq('id', 'a');
    expect((await planted).error?.code).toBe('42501');
    // The same id is another row for another user.
    expect((await notes.upsert(note('a', { title: 'other' })).select('user_id')).data).toEqual([
      { user_id: bia.id },
    ]);
    expect((await ana.client.from('notes').select('title')).data).toEqual([{ title: 'a' }]);
    // Without a signed-in user the same code comes with status 401; a signed-in user who lacks the
    // right gets 403.
    expect(await backend.client().from('notes').select()).toMatchObject({
      status: 401,
      error: { code: '42501' },
    });
  });

  test('an older edit is refused and the same one again writes nothing', async () => {
    // Gives the number of rows written, which is how a skipped edit shows, as it raises no error.
    const save = async (title: string, updated_at: number) =>
      (await ana.client.from('notes').upsert(note('a', { title, updated_at })).select('id')).data?.length;
    const stored = async () =>
      (await ana.client.from('notes').select('title, updated_at, synced_at').single()).data;

    expect(await save('second', 2000)).toBe(1);
    const second = await stored();
    // The stored time is 2000, so 1000 is too old, and the identical edit changes nothing either.
    // Even synced_at stays as it was.
    expect(await save('first', 1000)).toBe(0);
    expect(await save('second', 2000)).toBe(0);
    expect(await stored()).toEqual(second);

    // A different edit with the same time does go in, moved on to 2001, so that updated_at grows
    // with each stored change.
    expect(await save('same moment', 2000)).toBe(1);
    expect(await stored()).toMatchObject({ title: 'same moment', updated_at: 2001 });
    expect((await stored())!.synced_at).toBeGreaterThan(second!.synced_at);
  });

  test('rows of different shapes go in at once; duplicates are changed, left alone or refused', async () => {
    const notes = () => ana.client.from('notes');
    const saved = await notes()
      .upsert([note('a', { price: 5 }), note('b')])
      .select('id, price')
      .order('id');
    expect(saved.data).toEqual([
      { id: 'a', price: 5 },
      { id: 'b', price: null },
    ]);
    // The existing row a is left alone although this edit is newer, and only rows really written
    // come back.
    const rest = await notes()
      .upsert([note('a', { title: 'new', updated_at: 2000 }), note('c')], { ignoreDuplicates: true })
      .select('id');
    expect(rest.data).toEqual([{ id: 'c' }]);
    expect(await notes().upsert([]).select()).toMatchObject({ error: null, data: [] });
    // Row d is new, but the duplicate a fails the whole insert, so d is missing from the list
    // below.
    expect(await notes().insert([note('d'), note('a')])).toMatchObject({
      status: 409,
      error: { code: '23505' },
    });
    expect((await notes().select('title').order('id')).data).toEqual([
      { title: 'a' },
      { title: 'b' },
      { title: 'c' },
    ]);
  });

  test('nothing stays written when one row was asked for and more were changed', async () => {
    await ana.client.from('notes').insert([note('a'), note('b')]);
    // Two rows match while one was asked for. The error must undo the update as well, which the
    // search for the new title proves.
    const change = ana.client
      .from('notes')
      .update({ title: 'x', updated_at: 2000 })
      .in('id', ['a', 'b'])
      .select()
      .single();
    expect((await change).error?.code).toBe('PGRST116');
    expect((await ana.client.from('notes').select().eq('title', 'x')).data).toEqual([]);
  });

  test('a whole table is never changed by a forgotten filter', async () => {
    // The table is empty at this point, so the refusal comes from the missing filter and not from
    // any row.
    expect((await ana.client.from('notes').update({ title: 'x' })).error?.message).toBe(
      'UPDATE requires a WHERE clause',
    );
  });
});

test('procedures answer values, rows or nothing, under the rights of the caller', async () => {
  const { client } = ana;
  await client.from('notes').insert([note('a'), note('b')]);
  expect((await client.rpc('double', { p_number: 4 })).data).toBe(8);
  // Arguments are matched by name, so their order is free: 4 * 2 + 1 is 9, and without p_plus the
  // default 0 gives 8.
  expect((await client.rpc('double', { p_plus: 1, p_number: 4 })).data).toBe(9);
  expect(await client.rpc('rename_all', { p_title: 'x' })).toMatchObject({ status: 204, data: null });
  expect((await client.rpc('titles')).data).toEqual([
    { id: 'a', title: 'x' },
    { id: 'b', title: 'x' },
  ]);
  // The function runs with the rights of its caller, so the other user sees none of the two rows.
  expect((await bia.client.rpc('titles')).data).toEqual([]);
  expect(await client.rpc('refuse')).toMatchObject({
    status: 400,
    error: { code: 'P0001', message: 'horário indisponível' },
  });
  expect(await client.rpc('closed')).toMatchObject({ status: 403, error: { code: '42501' } });
  expect(await backend.client().rpc('double', { p_number: 4 })).toMatchObject({ status: 401 });
});
