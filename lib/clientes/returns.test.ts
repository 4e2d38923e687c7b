/*
 * Follows a client through the whole cycle of coming back: visits give an interval, the interval
 * gives a due day, and the distance to that day picks the list in which the client appears. Calls
 * and snoozes then move the client between lists, and the statistics tell which invitations were
 * answered. Nearly every test builds visits relative to the fixed `TODAY` and goes through `stand`
 * or `lastSeen`, so the results don't depend on the day of the run.
 */
import type { Appointment, Client, Status } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import type { Service } from '@/lib/perfil/records';

import { atRisk, bucketOf, dueTodayCount, needsFollowUp, returnBuckets } from './followUp';
import { markContacted, snoozeClient, undoContact } from './followUpLog';
import { missingClients } from './missingClients';
import { followUpLabel, lastVisitLabel, returnInfo } from './returnInfo';
import { BASIS_LABEL, learnedInterval } from './returnInterval';
import { returnStats } from './returnStats';
import { client } from './testing/client';
import { indexVisits, nextVisit } from './visits';

const TODAY = '2025-06-16';
/**
 * Noon at UTC-3 is 15:00 UTC, so the moment falls on the same calendar day in time zones well to
 * either side.
 */
const at = (day: Day): number => new Date(`${day}T12:00:00-03:00`).getTime();
const daysAgo = (days: number): Day => addDays(TODAY, -days);

/**
 * The given fields come last and win over the defaults. With `createdAt` at 0 a visit can't pass
 * for a booking made after an invitation unless a test sets it.
 */
const visit = (date: Day, status: Status = 'Realizado', fields: Partial<Appointment> = {}): Appointment => ({
  id: `${fields.clientId}${date}`,
  clientId: 'ana',
  date,
  time: '10:00',
  service: 'Corte',
  value: 50,
  status,
  payment: 'Pago',
  createdAt: 0,
  updatedAt: 0,
  ...fields,
});

/** Where one client stands after these visits. */
const stand = (visits: Appointment[], fields: Partial<Client> = {}, services: Service[] = []) =>
  returnInfo([client(fields)], visits, TODAY, services)[0]!;
/**
 * A single visit has no gaps to learn from and no price list is given, so the interval is 30 days
 * unless the fields say otherwise.
 */
const lastSeen = (days: number, fields?: Partial<Client>) => stand([visit(daysAgo(days))], fields);

test('three visits teach the rhythm of a client', () => {
  // Two gaps of 30 days are enough to outweigh the 10 days in the client's record.
  const info = stand([visit(daysAgo(90)), visit(daysAgo(60)), visit(daysAgo(30))], { frequencyDays: 10 });
  expect(info).toMatchObject({ interval: 30, daysSince: 30, due: TODAY, lastService: 'Corte' });
  expect(BASIS_LABEL[info.basis!]).toBe('pelo histórico');
  expect(followUpLabel(info)).toBe('Dia de voltar');
  expect(dueTodayCount([info], TODAY)).toBe(1);
});

// The touch-up leaves gaps of 29 and 30 days, whose median of 29.5 rounds to 30. Of the six gaps
// the oldest, 10, is ignored; with it the median would be 35. Gaps of 5 and 6 do count, but their
// result is raised to 7.
test.each([
  ['a touch-up after two days is no gap', ['2024-01-01', '2024-01-03', '2024-02-01', '2024-03-02'], 30],
  ['only the last five gaps count', daysApart(10, 20, 30, 40, 50, 60), 40],
  ['never more than 120 days', daysApart(200, 220), 120],
  ['never less than 7', daysApart(5, 6), 7],
  ['one gap teaches nothing', daysApart(30), null],
  ['nor do two visits on a day', ['2024-01-01', '2024-01-31', '2024-01-31'], null],
])('%s', (_rule, days, interval) => expect(learnedInterval(days)).toBe(interval));

test.each<[string, Partial<Client>, number, number]>([
  ['the service lasts', {}, 180, 180],
  ['the record of the client says', { frequencyDays: 365 }, 30, 182],
  ['nobody says', {}, 30, 120],
])('who comes twice a year is expected as long after as %s', (_, fields, frequencyDays, interval) => {
  // The gaps are 182 days each, and what changes is the cap: the largest of 120, the days of the
  // service and those of the record. So 180 cuts the rhythm to 180, 365 leaves it at 182, and
  // without either it stops at 120.
  const visits = [546, 364, 182, 0].map((days) => visit(daysAgo(days)));
  const services = [{ id: '', name: 'Corte', price: 0, frequencyDays }];
  expect(stand(visits, fields, services)).toMatchObject({ interval, basis: 'historico' });
});

test('before that, the service tells, then the record of the client', () => {
  // The entry with 0 days has to be passed over, or the smallest value would be 0 and the service
  // would seem unknown.
  const services = [0, 21].map((frequencyDays) => ({ id: '', name: 'Corte', price: 0, frequencyDays }));
  const visits = [visit(daysAgo(5), 'Realizado', { service: ' CORTE ' })];
  expect(stand(visits, {}, services)).toMatchObject({ interval: 21, basis: 'servico' });
  // With several services in one visit the one due first decides: 15 days for the beard, not 21
  // for the cut.
  const both = [visit(daysAgo(5), 'Realizado', { service: 'Barba + Corte' })];
  const beard = { id: '', name: 'Barba', price: 0, frequencyDays: 15 };
  expect(stand(both, {}, [...services, beard])).toMatchObject({ interval: 15, basis: 'servico' });
  expect(stand(visits, { frequencyDays: 45 })).toMatchObject({ interval: 45, basis: 'cliente' });
  // A recorded 0 counts as nothing recorded and gives way to the default.
  expect(stand(visits, { frequencyDays: 0 })).toMatchObject({ interval: 30, basis: 'cliente' });
});

// The interval is 30 days, so each pair of rows stands on an edge: 7 days ahead enters the week,
// the due day itself moves to "hoje", and a client stays there until 30 days late.
test.each([
  [22, null, 'Velmora em 8 dias'],
  [23, 'semana', 'Velmora em 7 dias'],
  [29, 'semana', 'Velmora em 1 dia'],
  [30, 'hoje', 'Dia de voltar'],
  [31, 'hoje', 'Atrasado 1 dia'],
  [60, 'hoje', 'Atrasado 30 dias'],
  [61, 'sumidos', 'Atrasado 31 dias'],
])('last here %i days ago: %s, "%s"', (days, bucket, label) => {
  expect(bucketOf(lastSeen(days), TODAY)).toBe(bucket);
  expect(followUpLabel(lastSeen(days))).toBe(label);
});

test.each([
  [0, 'Última visita hoje: Corte'],
  [1, 'Última visita ontem: Corte'],
  [28, 'Última visita há 28 dias: Corte'],
])('last here %i days ago: "%s"', (days, label) => expect(lastVisitLabel(lastSeen(days))).toBe(label));

test('who is booked, was here today or never came is in no list', () => {
  const late = visit(daysAgo(40));
  const booked = stand([late, visit(addDays(TODAY, 3), 'Confirmado')]);
  const missedToday = stand([late, visit(TODAY, 'No-show')]);
  const cancelledToday = stand([late, visit(TODAY, 'Cancelado')]);
  const never = stand([visit(addDays(TODAY, 3), 'Agendado')]);
  const all = [booked, missedToday, cancelledToday, never];
  // Missing today's appointment keeps a client out of the lists for the day, while a cancelled one
  // is treated as if it had not been there.
  expect(all.map((info) => bucketOf(info, TODAY))).toEqual([null, null, 'hoje', null]);
  // The no-show is still to be followed up: it was no visit, so the last one remains 40 days back.
  expect(all.map((info) => needsFollowUp(info, TODAY))).toEqual([false, true, true, false]);
  expect(all.map(atRisk)).toEqual([false, true, true, false]);
  // Without a visit behind them, clients carry no field of the cycle, which is what the labels
  // test for.
  expect(never).toEqual({ client: never.client, hasFuture: true, seenToday: false });
});

test.each([
  ['Agendado', false, 1],
  ['Confirmado', false, 1],
  ['Agendado', true, 40],
  ['No-show', false, 40],
  ['Cancelado', false, 40],
] as const)(
  'after "%s" yesterday (still a request: %s) she was here %i days ago',
  (status, pendingApproval, days) => {
    // A past booking that nobody closed is taken as a visit that happened, unless it was still
    // waiting for approval. The older visit shows through whenever yesterday's doesn't count.
    const visits = [visit(daysAgo(40)), visit(daysAgo(1), status, { pendingApproval })];
    expect(stand(visits).daysSince).toBe(days);
  },
);

test('a call counts for the visit that is due, a snooze through its last day', () => {
  const due = lastSeen(30);
  const called = (day: Day) => markContacted(due.client, due, 'msg', at(day));
  // The visit is due today: a call three days ahead is for it, one four days ahead is too early to
  // count.
  expect(bucketOf(lastSeen(30, called(daysAgo(3))), TODAY)).toBe('chamados');
  expect(bucketOf(lastSeen(30, called(daysAgo(4))), TODAY)).toBe('hoje');

  // The snooze is spread after the call so that both are in force. Asking for 0 days still gives
  // one, until tomorrow.
  const snoozed = { ...called(TODAY), ...snoozeClient(due.client, 0, TODAY, at(TODAY)) };
  expect(snoozed.returnSnoozeUntil).toBe(addDays(TODAY, 1));
  expect(bucketOf(lastSeen(30, snoozed), addDays(TODAY, 1))).toBe('adiados');
  // Once the snooze is over the earlier call shows again, so the client returns to those called
  // and not to those due.
  expect(bucketOf(lastSeen(30, snoozed), addDays(TODAY, 2))).toBe('chamados');
  // Undoing must overwrite the fields of the call and of the snooze, since it is spread over both.
  expect(bucketOf(lastSeen(30, { ...snoozed, ...undoContact(due.client) }), TODAY)).toBe('hoje');
});

test('the log keeps the last 30 entries', () => {
  const returnLog = Array.from({ length: 30 }, (_, n) => ({ at: n, kind: 'snooze' as const, until: TODAY }));
  // The log is already full, so adding the 31st entry has to push one out; the new one must come
  // last.
  const changed = markContacted(client({ returnLog }), lastSeen(30), 'manual', 99).returnLog!;
  expect(changed).toHaveLength(30);
  expect(changed.at(-1)).toEqual({ at: 99, kind: 'manual', due: TODAY, service: 'Corte' });
});

test('each list begins with whom to call first', () => {
  // All are expected after 30 days, so the second number less 30 is how late each one is. Hugo's
  // snooze ends today and still holds.
  const people: [string, number, Partial<Client>?][] = [
    ['Zé', 40],
    ['Édson', 40],
    ['Bia', 60],
    ['Caio', 90],
    ['Davi', 70],
    ['Eva', 30, { returnContactedAt: at(daysAgo(1)) }],
    ['Fábio', 30, { returnContactedAt: at(TODAY) }],
    ['Gil', 30, { returnSnoozeUntil: addDays(TODAY, 5) }],
    ['Hugo', 30, { returnSnoozeUntil: TODAY }],
  ];
  // The name doubles as the id, which is how the visits below find their client.
  const clients = people.map(([name, , fields]) => client({ id: name, name, ...fields }));
  const visits = people.map(([clientId, days]) => visit(daysAgo(days), 'Realizado', { clientId }));
  const buckets = returnBuckets(returnInfo(clients, visits, TODAY, []), TODAY);
  const names = Object.fromEntries(
    Object.entries(buckets).map(([b, list]) => [b, list.map((i) => i.client.name)]),
  );
  // The order differs by list: the latest first among those due, with ties by name regardless of
  // accents, but the least late first among those long gone. Calls go from the newest back,
  // snoozes by which ends first.
  expect(names).toEqual({
    hoje: ['Bia', 'Édson', 'Zé'],
    semana: [],
    chamados: ['Fábio', 'Eva'],
    adiados: ['Hugo', 'Gil'],
    sumidos: ['Davi', 'Caio'],
  });
});

test('an invitation is answered by a booking or a visit within 21 days', () => {
  const invited = (id: string, sample = false) => {
    const one = client({ id, sample });
    // `markContacted` returns only the changed fields, so they are laid over the client. The empty
    // object stands for a client without a due visit.
    return { ...one, ...markContacted(one, {}, 'msg', at('2025-05-01')) };
  };
  const clients = [
    invited('came'),
    invited('booked'),
    invited('late'),
    invited('cancelled'),
    invited('demo', true),
  ];
  // The 21 days from May 1 end on May 22, which still counts; May 23 doesn't. The July visit
  // answers by the day it was booked, May 2, however far ahead it lies.
  const visits = [
    visit('2025-05-22', 'Realizado', { clientId: 'came', value: 80 }),
    visit('2025-05-23', 'Realizado', { clientId: 'late' }),
    visit('2025-05-10', 'Cancelado', { clientId: 'cancelled' }),
    visit('2025-05-10', 'Realizado', { clientId: 'demo' }),
    visit('2025-07-01', 'Agendado', { clientId: 'booked', createdAt: at('2025-05-02') }),
  ];
  // The demonstration client is not even counted as invited. The July booking is an answer but
  // adds nothing to the value, which stays at 80.
  expect(returnStats(clients, visits, '2025-05-01', '2025-05-31')).toEqual({
    sent: 4,
    back: 2,
    rate: 50,
    value: 80,
  });
  // The period selects invitations, not visits: starting a day later it holds none, and the rate
  // is null instead of 0.
  expect(returnStats(clients, visits, '2025-05-02', '2025-05-31')).toEqual({
    sent: 0,
    back: 0,
    rate: null,
    value: 0,
  });
});

test('when a client comes next', () => {
  // The booking in the past and the cancelled one tomorrow are both skipped, and of the two that
  // remain the nearer is taken.
  const visits = indexVisits([
    visit(daysAgo(30)),
    visit(daysAgo(5), 'Agendado'),
    visit(addDays(TODAY, 1), 'Cancelado'),
    visit(addDays(TODAY, 2), 'Agendado'),
    visit(addDays(TODAY, 9), 'Confirmado'),
  ]);
  expect(nextVisit(visits, 'ana', TODAY)?.date).toBe(addDays(TODAY, 2));
  expect(nextVisit(visits, 'bia', TODAY)).toBeUndefined();
});

/** Days with these gaps between them. */
function daysApart(...gaps: number[]): Day[] {
  // Every gap is added to the last day so far: 10 and 20 give January 1, 11 and 31. The table near
  // the top calls this before the definition is reached, which works for a function declaration
  // but not for a `const`.
  return gaps.reduce((days, gap) => [...days, addDays(days.at(-1)!, gap)], ['2020-01-01']);
}

test('who has been away for twice the usual time, and has no visit ahead, is missing', () => {
  const clients = [
    client(),
    client({ id: 'bia' }),
    client({ id: 'caio', frequencyDays: 45 }),
    client({ id: 'duda', frequencyDays: 45 }),
    client({ id: 'eva' }),
    client({ id: 'never' }),
    client({ id: 'fabi' }),
  ];
  // The limit must be exceeded: 60 days for an interval of 30 and 90 for one of 45 are not enough,
  // 61 and 91 are. Fabi's 300 days fall short of 360, and Eva's appointment today keeps her out
  // despite her 100.
  const visits = [
    visit(daysAgo(300), 'Realizado', { clientId: 'fabi', service: 'Revisão' }),
    visit(daysAgo(100), 'Realizado', { clientId: 'eva' }),
    visit(daysAgo(91), 'Realizado', { clientId: 'duda' }),
    visit(daysAgo(90), 'Realizado', { clientId: 'caio' }),
    visit(daysAgo(61), 'Realizado', { clientId: 'bia' }),
    visit(daysAgo(60)),
    visit(TODAY, 'Confirmado', { clientId: 'eva' }),
  ];
  // Fabi's next one is due after half a year.
  const services: Service[] = [{ id: '1', name: 'Revisão', price: 0, frequencyDays: 180 }];
  const found = missingClients(clients, visits, TODAY, services);
  // Whoever has been away longest comes first.
  expect(found.map(({ client: { id }, since }) => [id, since])).toEqual([
    ['duda', 91],
    ['bia', 61],
  ]);
  expect(missingClients(clients, visits, TODAY, services, 61)).toHaveLength(1);
});
