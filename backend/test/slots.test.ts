/*
 * Checks which times can be booked, on two levels. The shared cases of the app go straight to
 * `private.open_times` for a fixed Monday, while the other tests ask the public functions about
 * days counted from the today of the business. They share one business, so `beforeEach` empties
 * the tables of visits, classes and team and puts the settings back. What it does not reset, such
 * as imported busy times, a test has to clear for itself.
 */
import { classesOf, slotCases } from '../../lib/agenda/testing/slotCases';
import { addDays } from '../../lib/format/dates';
import { DEFAULT_HOURS } from '../../lib/perfil/defaults';

import { startBackend, type TestBackend } from './backend';
import { openBusiness, type Business } from './business';

const MONDAY = '2027-03-08';
/**
 * Days are numbered from Sunday as 0. Each of them is open, so `tomorrow` has hours on whatever
 * day the tests run.
 */
const MORNINGS = Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [day, [['09:00', '12:00']]]));
const SETTINGS = {
  working_hours: MORNINGS,
  time_off: [],
  slot_step: 30,
  busy_hide_pct: 0,
  min_notice_hours: 0,
  days_ahead: 30,
  timezone: 'America/Bahia',
  rotation: {},
};
/**
 * The service takes an hour: 11:00 ends at 12:00 with the morning, and 11:30 would run past it.
 */
const FREE = ['09:00', '09:30', '10:00', '10:30', '11:00'];

let backend: TestBackend;
let business: Business;
let tomorrow: string;
beforeAll(async () => {
  backend = await startBackend();
  business = await openBusiness(backend);
  // Today is asked of the business, because the machine that runs the tests may already be on
  // another date.
  tomorrow = addDays((await business.ask('get_public_agenda'))!.today, 1);
});
beforeEach(async () => {
  for (const table of ['appointments', 'class_groups', 'class_bookings', 'team_members']) {
    await backend.db.query(`delete from ${table}`);
  }
  await business.set(SETTINGS);
});
afterAll(() => backend.stop());

const VISIT = { deleted: false, sample: false, member_id: null, updated_at: 1 };
/**
 * Ids count from 0 within one call, so a second call in the same test has to bring an id of its
 * own, as `away` does below.
 */
const book = (...visits: object[]) =>
  business.client
    .from('appointments')
    .insert(visits.map((visit, id) => ({ ...VISIT, id: String(id), date: tomorrow, ...visit })))
    .throwOnError();

const add = (table: string, rows: object[]) =>
  business.client
    .from(table)
    .insert(rows.map((row) => ({ updated_at: 1, ...row })))
    .throwOnError();

const freeTimes = (args: object = {}) =>
  business.ask('get_public_slots', { p_service: 'corte', p_date: tomorrow, p_member: null, ...args });

test.each(slotCases)(
  'as in the app: $name',
  async ({ booked = [], hours, minutes = 60, team = [], ...given }) => {
    // Whatever a case leaves out is set to a default here. Hours given by a case hold for weekday
    // 1 alone, which is the day of `MONDAY`.
    await business.set({
      working_hours: hours ? { '1': hours } : DEFAULT_HOURS,
      slot_step: given.step ?? 30,
      time_off: given.timeOff ?? [],
      rotation: given.rotation ?? {},
    });
    await book(
      ...booked.map(({ minutes: duration_min = 60, ...visit }) => ({
        date: MONDAY,
        status: 'Agendado',
        duration_min,
        ...visit,
      })),
    );
    const { groups, bookings } = classesOf(given);
    await add('class_groups', groups);
    await add(
      'class_bookings',
      bookings.map(({ groupId, ...booking }, id) => ({ id: `${id}`, group_id: groupId, ...booking })),
    );
    await add(
      'team_members',
      team.map((id) => ({ id, active: true })),
    );
    // The moment before which nothing is open is handed in, midnight unless the case names one, so
    // the result does not depend on the clock. Mind the order: `$5` is the member and comes before
    // `$4`, the moment.
    const times = await backend.db.query(
      `select private.hhmm(start) as time
       from public.profiles p, private.open_times(p, $2::date, $3::int, $5, $4::timestamp) start
      where user_id = $1::uuid`,
      [business.id, MONDAY, minutes, `${MONDAY} ${given.notBefore ?? '00:00'}`, given.member ?? null],
    );
    expect(times.map(({ time }) => time)).toEqual(given.open);
  },
);

test('days are those of the business', async () => {
  // Bahia is three hours behind UTC, so 01:30 on Monday is 22:30 on Sunday there. A zone that does
  // not exist gives the same time instead of an error.
  const sundayHere = '2027-03-08T01:30:00Z';
  const [row] = await backend.db.query(
    `select private.local_time('America/Bahia', $1::timestamptz)::text as bahia,
            private.local_time('Atlantis/Poseidonia', $1::timestamptz)::text as unknown`,
    [sundayHere],
  );
  expect(row).toEqual({ bahia: '2027-03-07 22:30:00', unknown: '2027-03-07 22:30:00' });

  // At every moment it is another day there.
  await business.set({ timezone: 'Pacific/Kiritimati' });
  const ahead = (await business.ask('get_public_agenda'))!.today;
  await business.set({ timezone: 'Pacific/Pago_Pago' });
  // The two zones are 25 hours apart, more than a day, so their dates always differ. Dates in this
  // form sort as text.
  expect((await business.ask('get_public_agenda'))!.today < ahead).toBe(true);
});

test('clients book neither too soon nor too far ahead', async () => {
  expect(await freeTimes()).toEqual(FREE);
  expect(await freeTimes({ p_date: addDays(tomorrow, -2) })).toEqual([]);
  // Tomorrow ends at most 48 hours from now, so this notice rules out the whole day at whatever
  // hour the test runs.
  await business.set({ min_notice_hours: 48 });
  expect(await freeTimes()).toEqual([]);
  await business.set({ min_notice_hours: 0, days_ahead: 1 });
  expect(await freeTimes()).toEqual(FREE);
  // One day ahead still includes tomorrow, but not the day after.
  expect(await freeTimes({ p_date: addDays(tomorrow, 1) })).toEqual([]);
});

test('what was deleted and what is an example take no time', async () => {
  await book({ time: '09:00', deleted: true }, { time: '10:00', sample: true }, { time: '11:00' });
  // The visit at 11:00 also takes 10:30, which would last until 11:30. The other two visits leave
  // their times open.
  expect(await freeTimes()).toEqual(['09:00', '09:30', '10:00']);
});

test('in a team everyone has their own times', async () => {
  const member = { active: true, online: true, updated_at: 1 };
  await business.client
    .from('team_members')
    .insert([
      { id: 'bia', name: 'Bia', ...member },
      { id: 'out', name: 'Caio', ...member, online: false },
      { id: 'demo-1', name: 'Exemplo', ...member },
    ])
    .throwOnError();
  await book({ time: '09:00' }, { time: '11:00', member_id: 'bia' });
  // `out` is not online, and `demo-1` is left out although both of its flags are set.
  expect((await business.ask('get_public_agenda'))!.members).toEqual([{ id: 'bia', name: 'Bia' }]);
  // A visit without a member belongs to the owner, so 09:00 and 09:30 are gone here but open for
  // `bia`, who loses 10:30 and 11:00 to her own visit.
  expect(await freeTimes({ p_member: 'owner' })).toEqual(['10:00', '10:30', '11:00']);
  expect(await freeTimes({ p_member: 'bia' })).toEqual(['09:00', '09:30', '10:00']);
  expect(await freeTimes({ p_member: 'out' })).toEqual([]);
  // Without a member the times are those of the owner, not those of everyone together.
  expect(await freeTimes()).toEqual(['10:00', '10:30', '11:00']);

  // Who has left leaves their clients to the owner; who is only not to be booked online does not.
  await business.client.from('team_members').update({ active: false }).eq('id', 'bia').throwOnError();
  await book({ id: 'away', time: '10:00', member_id: 'out' });
  // The owner has 09:00 and takes over 11:00 from `bia`, which leaves 10:00. If the visit of `out`
  // counted too, nothing would be left.
  expect(await freeTimes({ p_member: 'owner' })).toEqual(['10:00']);
});

test('a share of the times is hidden, always the same ones and never the first', async () => {
  await business.set({ busy_hide_pct: 60 });
  const shown = await freeTimes();
  // 60 percent of the five times are three, so two stay.
  expect(shown).toHaveLength(2);
  expect(shown[0]).toBe('09:00');
  expect(await freeTimes()).toEqual(shown);
});

test('an import replaces the busy times of the other calendar in one step', async () => {
  const { client } = business;
  const at = (start: string, end: string) => ({ start: `${tomorrow}T${start}`, end: `${tomorrow}T${end}` });
  const replace = (p_spans: object[], p_url?: string) =>
    client.rpc('replace_external_busy', { p_spans, p_url });

  // The first span takes 09:00 and 09:30. The second begins at 11:45 and takes 11:00, which would
  // last until 12:00.
  expect((await replace([at('09:15', '10:00'), at('11:45', '13:00')], 'https://a.b/c.ics')).data).toBe(2);
  expect(await freeTimes()).toEqual(['10:00', '10:30']);
  // `99:00` is no time, so the import fails as a whole: its first span, though valid, must not
  // count, and the earlier spans must still be there.
  expect((await replace([at('09:00', '12:00'), at('14:00', '99:00')])).error).not.toBeNull();
  expect(await freeTimes()).toEqual(['10:00', '10:30']);

  // Two devices at once: the later import counts, not both.
  await Promise.all([replace([at('09:00', '10:00')]), replace([at('09:00', '10:00')])]);
  expect((await client.from('external_busy').select('starts_at')).data).toHaveLength(1);
  // The later imports name no address, and the one from the first import stays.
  expect((await client.from('external_calendars').select('url, events, error')).data).toEqual([
    { url: 'https://a.b/c.ics', events: 1, error: null },
  ]);

  // Deleting the calendar takes its busy times along. `beforeEach` does not clear them, so without
  // this they would reach into the next test.
  await client.from('external_calendars').delete().eq('user_id', business.id).throwOnError();
  expect(await freeTimes()).toEqual(FREE);
});

test('nonsense in the settings closes no page', async () => {
  const nonsense = [{ start: 5, end: {} }, 'x', null, { code: ['A'], amount: 'x', until: {} }];
  // Only day 4 has hours that can be read. Name, coupons and referral are not part of `SETTINGS`,
  // so they would stay like this for a test placed after this one.
  await business.set({
    name: ' ',
    working_hours: { 1: 'x', 2: [['9h', null], 7], 3: { a: 1 }, 4: [['09:00', '10:00']] },
    time_off: nonsense,
    coupons: nonsense,
    referral: 'x',
    timezone: '',
    slot_step: -5,
  });
  expect(await business.ask('get_public_agenda')).toMatchObject({
    professional: 'Profissional',
    open_days: [4],
  });
  // Seven days in a row meet each weekday and so each broken entry. The times are not compared;
  // the calls only have to come back.
  for (let days = 0; days < 7; days++) await freeTimes({ p_date: addDays(tomorrow, days) });
});
