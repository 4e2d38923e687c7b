/*
 * Runs the planning of notices against a map that takes the phone's place, on a clock that the
 * tests set. Each test begins at nine on 7 March 2027 with nothing planned and no serverPush flag.
 * It then schedules visits, charges or lists of plans, and looks in the map or asks listScheduled
 * for what is left.
 */
import type { Appointment } from '@/lib/data/records';
import { addDays } from '@/lib/format/dates';
import { keyValue } from '@/native/keyValue';
import type { Notice } from '@/native/notifications';

import {
  cancelForAppointment,
  listScheduled,
  rescheduleAll,
  scheduleChargeReminder,
  scheduleForAppointment,
  scheduleLocalPlans,
} from './notifications';
import { visit } from './testing/visit';

/** What the phone has planned. Like the real one, it takes a moment for each order. */
const mockPhone = new Map<string, Notice>();
// Jest lifts this call above the imports and lets the factory name an outer variable only because
// that starts with "mock". The map is read when one of the functions runs, and by then it exists.
jest.mock('@/native/notifications', () => ({
  plannedNotices: async () => [...mockPhone.values()],
  planNotice: async (notice: Notice) => void mockPhone.set(notice.id, notice),
  cancelNotice: async (id: string) => void mockPhone.delete(id),
}));

const ana = { id: 'ana', name: 'Ana Souza' } as Parameters<typeof scheduleForAppointment>[1];
const planned = async () => (await listScheduled()).map(({ id, when }) => `${id} ${when}`);
const now = (moment: string) => jest.setSystemTime(new Date(moment));

beforeEach(async () => {
  mockPhone.clear();
  await keyValue.remove('serverPush');
  // Has to come before the time is set, which works on fake timers only. The queues named here
  // stay real, so that awaited work can go on.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  now('2027-03-07T09:00');
});
afterEach(() => jest.useRealTimers());

test('a visit is announced a day and two hours ahead', async () => {
  await scheduleForAppointment(visit(), ana);
  expect(await planned()).toEqual(['visit-24h 07/03/2027 10:00', 'visit-2h 08/03/2027 08:00']);
  expect(mockPhone.get('visit-24h')).toMatchObject({
    title: 'Amanhã 10:00: Ana Souza',
    body: 'Corte · toque para enviar a confirmação no WhatsApp',
    data: { appointmentId: 'visit' },
  });

  // The moment of the first notice, 10:00, is now over. Planning again must also take away the one
  // planned before, hence the size of 1.
  now('2027-03-07T11:00');
  await scheduleForAppointment(visit(), undefined);
  expect(mockPhone.get('visit-2h')?.title).toBe('Em 2 horas (10:00): Cliente');
  expect(mockPhone.size).toBe(1);
});

test.each<[string, () => Promise<void>]>([
  ['cancelled', () => scheduleForAppointment(visit({ status: 'Cancelado' }), ana)],
  ['deleted', () => cancelForAppointment('visit')],
  [
    'handed over to the backend',
    async () => {
      await keyValue.set('serverPush', '1');
      await scheduleForAppointment(visit(), ana);
    },
  ],
])('a visit that is %s while its notices are planned ends without any', async (_, change) => {
  // Both start without waiting for each other, so their orders to the phone can interleave; the
  // later call has to win all the same.
  await Promise.all([scheduleForAppointment(visit(), ana), change()]);
  expect(await planned()).toEqual([]);
});

test('all visits anew: the 30 soonest, and what belongs to no visit stays', async () => {
  const plan = { at: Date.now() + 3_600_000, title: '', body: '' };
  await scheduleLocalPlans('bill-', [{ id: 'bill-1-0', ...plan }]);
  await scheduleLocalPlans('rem-', [{ id: 'rem-1', ...plan }]);
  const visits = Array.from({ length: 30 }, (_, day) =>
    visit({ id: `v${day}`, date: addDays('2027-04-01', day) }),
  );
  // The thirty visits fill 1 to 30 April, which makes this one the 31st: its notices, planned
  // beforehand, have to go.
  const later = visit({ id: 'later', date: '2027-05-01' });
  const charged = visit({ id: 'charged', date: '2027-03-01', status: 'Realizado' });
  for (const one of [later, visit({ id: 'gone' })]) await scheduleForAppointment(one, ana);
  for (const one of [charged, visit({ id: 'gone' })]) await scheduleChargeReminder(one, ana);

  // Handed over in reverse, so that taking the first thirty without sorting would fail. "Gone" is
  // missing from the list and loses its notices and its charge, while "charged" keeps its own.
  await rescheduleAll([later, charged, ...visits.toReversed()], []);
  const expected = visits.flatMap(({ id }) => [`${id}-24h`, `${id}-2h`]);
  expect([...mockPhone.keys()].sort()).toEqual(['bill-1-0', 'charged-cobranca', 'rem-1', ...expected].sort());

  await rescheduleAll([], []);
  expect([...mockPhone.keys()]).toEqual(['bill-1-0', 'rem-1']);
});

test.each<Partial<Appointment>>([
  { payment: 'Pago' },
  { status: 'Cancelado' },
  { payment: 'Pendente', value: 0 },
])('a charge is due tomorrow morning, until %j', async (change) => {
  const done: Appointment = visit({ date: '2027-03-07', status: 'Realizado' });
  await scheduleChargeReminder(done, ana);
  // The second call must not add a second notice.
  await scheduleChargeReminder(done, ana);
  expect(await planned()).toEqual(['visit-cobranca 08/03/2027 09:00']);
  await scheduleForAppointment({ ...done, ...change }, ana);
  expect(await planned()).toEqual([]);
});

test('a list of plans takes the place of the one before it', async () => {
  const at = (seconds: number) => ({ at: Date.now() + seconds * 1000, title: 'Luz', body: '' });
  await scheduleLocalPlans('bill-', [{ id: 'bill-1', ...at(60) }]);
  // Three seconds ahead is too soon to be planned, so of this list only bill-3 stays, and bill-1
  // goes with the list before.
  await scheduleLocalPlans('bill-', [
    { id: 'bill-2', ...at(3) },
    { id: 'bill-3', ...at(60) },
  ]);
  await scheduleLocalPlans('rem-', [{ id: 'rem-1', ...at(60) }]);
  expect([...mockPhone.keys()]).toEqual(['bill-3', 'rem-1']);

  // With the flag set, a list of bills leaves none on the phone, not even the earlier bill-3;
  // reminders are still planned here.
  await keyValue.set('serverPush', '1');
  await scheduleLocalPlans('bill-', [{ id: 'bill-4', ...at(60) }]);
  await scheduleLocalPlans('rem-', [{ id: 'rem-2', ...at(60) }]);
  expect([...mockPhone.keys()]).toEqual(['rem-2']);
});
