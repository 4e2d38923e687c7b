/*
 * Plays both sides of online class booking: the professional changes the class and the settings,
 * while strangers book, look and cancel through the public procedures. Every test gets a new
 * business without a class, so it has to open one before it books. Booking returns only a token,
 * and whether that means a place or a wait is then read with the token, since later changes can
 * alter it.
 */
import { onlineSpots } from '../../lib/agenda/turmas/bookings';
import { addDays } from '../../lib/format/dates';
import type { OpenClass } from '../../lib/publico/answers';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness, type Business } from './business';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

let business: Business;
let tomorrow: string;
// The day is taken from the server's answer, because the clock of the machine that runs the tests
// may be on another date.
beforeEach(async () => {
  business = await openBusiness(backend);
  tomorrow = addDays((await business.ask('get_public_agenda'))!.today, 1);
});

const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];
/** The professional opens a class with two places, one of which a member has. */
const openClass = (fields: object = {}) =>
  business.client
    .from('class_groups')
    .upsert({
      id: 'yoga',
      name: 'Yoga',
      days: EVERY_DAY,
      time: '19:00',
      capacity: 2,
      members: ['dona maria'],
      online: true,
      updated_at: Date.now(),
      ...fields,
    })
    .throwOnError();
/**
 * The default phone depends on the length of the name: "A1" gets 71 99999-1002 and "B12" gets 71
 * 99999-1003. Names of different lengths are thus different people.
 */
const book = async (
  name: string,
  phone = `71 99999-${1000 + name.length}`,
  date = tomorrow,
  p_key?: string,
) => {
  const place = { p_group: 'yoga', p_date: date, p_name: name, p_phone: phone, p_key };
  return (await business.ask('book_class', place)).token;
};
const booking = (p_token: string) => call(backend.client(), 'get_class_booking', { p_token });
const cancel = (p_token: string) => call(backend.client(), 'cancel_class_booking', { p_token });
/**
 * The answer is null when no class is offered, which counts as an empty list here.
 */
const offered = async (): Promise<OpenClass[]> => (await business.ask('get_public_classes'))?.classes ?? [];

test('offers the classes of 14 days, without those of days off', async () => {
  expect(await business.ask('get_public_classes')).toBeNull();
  // The last minute of the day, so that today's class is still ahead at almost any hour and
  // belongs to the 14.
  await openClass({ time: '23:59' });
  const day = { group_id: 'yoga', name: 'Yoga', time: '23:59', spots: 1, waiting: 0 };
  const today = addDays(tomorrow, -1);
  // Two weeks counted from today, with one spot each: capacity 2 less the one member.
  expect(await offered()).toEqual(
    EVERY_DAY.concat(EVERY_DAY).map((_, i) => ({ ...day, date: addDays(today, i) })),
  );
  await business.set({ time_off: [{ start: tomorrow, end: addDays(tomorrow, 9), label: 'Férias' }] });
  // Both ends of the time off count, so ten days drop out of 14; today and the last three remain.
  expect(await offered()).toHaveLength(4);
  await expect(book('Ana')).rejects.toThrow('indispon');
  // The time is moved a second ahead so that this change is surely later than the one before it.
  await openClass({ online: false, updated_at: Date.now() + 1000 });
  expect(await business.ask('get_public_classes')).toBeNull();
});

test('gives one place to one of many who ask at once; the others wait in their order', async () => {
  await openClass();
  const tokens = await Promise.all(['A1', 'B12', 'C123', 'D1234'].map((name) => book(name)));
  const places = await Promise.all(tokens.map(booking));
  // Who wins the place is open, so the statuses are sorted before they are compared.
  expect(places.map((place) => place!.status).sort()).toEqual(['confirmado', 'espera', 'espera', 'espera']);
  const waiting = places
    .filter((place) => place!.status === 'espera')
    .sort((a, b) => a!.position - b!.position);
  expect(waiting.map((place) => place!.position)).toEqual([1, 2, 3]);

  // The last in the line leaves, the one with the place too: the first who waits has it.
  expect(await cancel(waiting[2]!.token)).toMatchObject({ status: 'cancelado' });
  // Someone who was only waiting left, so no place came free and nobody moves up.
  expect(await booking(waiting[0]!.token)).toMatchObject({ status: 'espera' });
  await cancel(places.find((place) => place!.status === 'confirmado')!.token);
  expect(await booking(waiting[0]!.token)).toMatchObject({ status: 'confirmado' });
  // The second in the line is now the first.
  expect(await booking(waiting[1]!.token)).toMatchObject({ status: 'espera', position: 1 });

  // Another place in the class, opened on a device.
  await openClass({ capacity: 3, updated_at: Date.now() + 1000 });
  expect(await booking(waiting[1]!.token)).toMatchObject({ status: 'confirmado' });
  const rows = (await business.client.from('class_bookings').select('status').throwOnError()).data;
  // The device's own count has to agree with the server's offer below: 3 places less one member
  // and two confirmed bookings leave 0.
  expect(onlineSpots({ capacity: 3, members: ['dona maria'] }, rows as never)).toBe(0);
  expect((await offered()).find(({ date }) => date === tomorrow)).toMatchObject({ spots: 0, waiting: 0 });
});

test('tells who has a place that the class does not take place', async () => {
  await openClass();
  const token = await book('Ana');
  const status = async () => (await booking(token))?.status;
  // With a time but no zone, the text is read as local time. The date alone would be read as UTC,
  // and west of it would give the weekday before.
  const weekday = new Date(`${tomorrow}T12:00`).getDay();
  const later = () => ({ updated_at: Date.now() + 1000 });
  expect(await status()).toBe('confirmado');
  await business.set({ time_off: [{ start: tomorrow, end: tomorrow, label: 'Folga' }] });
  expect(await status()).toBe('cancelado');
  await business.set({ time_off: [] });
  // The booking itself was not touched: its status follows the settings, so it comes back with the
  // day.
  expect(await status()).toBe('confirmado');
  await openClass({ days: EVERY_DAY.filter((day) => day !== weekday), ...later() });
  expect(await status()).toBe('cancelado');
  await openClass({ deleted: true, ...later() });
  expect(await status()).toBe('cancelado');
});

test('books nothing twice, and refuses with words that the page knows', async () => {
  await openClass();
  // The same key marks the same request, so repeating it gives the first token and not a second
  // booking.
  const again = () => book('Ana Souza', '(71) 99999-1001', tomorrow, 'k7'.repeat(16));
  const first = await again();
  // No key this time: the person is recognised although spaces, capitals and the country code
  // differ.
  await expect(book(' ana souza', '+55 71 99999-1001')).rejects.toThrow('já tem lugar');
  // A mother with her daughter, on another day too.
  expect(await book('Bia Souza', '(71) 99999-1001')).not.toBe(first);
  expect(await book('Ana Souza', '(71) 99999-1001', addDays(tomorrow, 1))).not.toBe(first);
  await expect(book('Ana', '9999-1001')).rejects.toThrow('telefone');
  // Well past the 14 days that are offered.
  await expect(book('Ana', '(71) 99999-1001', addDays(tomorrow, 30))).rejects.toThrow('indispon');
  for (const ahead of [2, 3]) await book('Ana Souza', '(71) 99999-1001', addDays(tomorrow, ahead));
  // The phone already has five bookings: Ana on four days and Bia on one. This day is within the
  // 14, so the number is what refuses it.
  await expect(book('Ana Souza', '(71) 99999-1001', addDays(tomorrow, 4))).rejects.toThrow('muitas');
  // A lost reply is asked for again all the same.
  expect(await again()).toBe(first);
});
