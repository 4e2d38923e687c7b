/*
 * Pins down which waiting entries suit a visit's time and which cancelled times count as free
 * again, against a fixed morning. Entries and visits are built from defaults, and the cases lay
 * over them just the fields they turn on. `TODAY` or `NOW` is handed to the functions that depend
 * on the date, so the results don't change with the day of the run.
 */
import { visit } from '../testing/visit';

import { activeWaits, freedSlots, periodOf, waitMatches } from './matches';
import type { WaitlistEntry } from './records';

const TODAY = '2027-03-08';
/**
 * Without a zone in the string, this is six in the morning local time.
 */
const NOW = new Date(`${TODAY}T06:00`).getTime();
const DAY = 86_400_000;

/**
 * By default it takes any hour from 8 to 10 March, both days included.
 */
const entry = (fields: Partial<WaitlistEntry> = {}): WaitlistEntry => ({
  id: 'entry',
  clientId: 'bia',
  service: 'Barba',
  dateFrom: TODAY,
  dateTo: '2027-03-10',
  period: 'qualquer',
  note: null,
  offeredAt: null,
  done: false,
  createdAt: 0,
  updatedAt: 0,
  ...fields,
});

// Both sides of noon and of 18:00: the later part of the day starts on the boundary itself.
test.each([
  ['11:59', 'manha'],
  ['12:00', 'tarde'],
  ['17:59', 'tarde'],
  ['18:00', 'noite'],
])('%s is in the part of the day "%s"', (time, period) => expect(periodOf(time)).toBe(period));

test.each<[string, Partial<WaitlistEntry>, object, boolean]>([
  ['on the last day that suits', {}, { date: '2027-03-10' }, true],
  ['a day later', {}, { date: '2027-03-11' }, false],
  ['before the first day', { dateFrom: '2027-03-09' }, {}, false],
  ['in the afternoon', { period: 'tarde' }, { time: '12:00' }, true],
  ['at night', { period: 'tarde' }, { time: '18:00' }, false],
  ['that they cancelled themselves', { clientId: 'ana' }, {}, false],
  ['after they were served', { done: true }, {}, false],
  ['that has begun', {}, { time: '05:59' }, false],
  ['of yesterday', { dateFrom: '2027-03-01' }, { date: '2027-03-07' }, false],
])('a time %s', (_name, waiting, slot, fits) => {
  expect(waitMatches([entry(waiting)], visit(slot), NOW)).toHaveLength(fits ? 1 : 0);
});

test('who was on the list first is asked first', () => {
  // Listed newest first, so the expected order can only come from sorting by `createdAt`.
  const entries = [entry({ id: 'b', createdAt: 2 }), entry({ id: 'a', createdAt: 1 })];
  expect(waitMatches(entries, visit(), NOW).map(({ id }) => id)).toEqual(['a', 'b']);
});

test('nobody waits after their last day', () => {
  const entries = [entry({ id: 'a', dateTo: TODAY }), entry({ dateTo: '2027-03-07' }), entry({ done: true })];
  expect(activeWaits(entries, TODAY).map(({ id }) => id)).toEqual(['a']);
});

test('a time is free again while nobody has taken it, for two weeks', () => {
  const cancelled = (id: string, time: string, updatedAt = NOW) =>
    visit({ id, time, status: 'Cancelado', updatedAt });
  // The age limit is strict: cancelled exactly 14 days ago is too old, one millisecond less still
  // counts. The new visit takes 08:00 away, while the `Realizado` one leaves 07:00 free.
  const appts = [
    cancelled('taken again', '08:00'),
    visit({ id: 'new', time: '08:00' }),
    cancelled('long ago', '09:00', NOW - 14 * DAY),
    cancelled('late', '15:00', NOW - 14 * DAY + 1),
    cancelled('early', '07:00'),
    visit({ id: 'done', time: '07:00', status: 'Realizado' }),
  ];
  const agenda = { appts, team: new Set<string>() };
  const freed = freedSlots(agenda, [entry()], NOW);
  expect(freed.map(({ slot }) => slot.id)).toEqual(['early', 'late']);
  // A slot that suits nobody is dropped altogether, not returned with empty matches.
  expect(freedSlots(agenda, [entry({ period: 'noite' })], NOW)).toEqual([]);
});

test.each<[string, Parameters<typeof visit>[0][], string[]]>([
  ['taken by a visit that begins earlier', [{ time: '09:30' }], []],
  ['next to another visit', [{ time: '09:00' }, { time: '11:00' }], ['10:00']],
  ['taken by a colleague only', [{ memberId: 'caio' }], ['10:00']],
  ['given back twice', [{ status: 'Cancelado', updatedAt: NOW }], ['10:00']],
  ['on a day off', [{ date: '2027-03-09', status: 'Cancelado' }], ['10:00']],
  ['of who is away today', [{ time: '15:00', memberId: 'caio', status: 'Cancelado' }], ['10:00']],
])('a time %s', (_name, others, times) => {
  // One millisecond older than its twin in "given back twice", so the twin stands for both and
  // 10:00 comes out once.
  const cancelled = visit({ id: 'cancelled', status: 'Cancelado', updatedAt: NOW - 1 });
  const agenda = {
    appts: [cancelled, ...others.map((other, place) => visit({ id: `${place}`, ...other }))],
    team: new Set(['caio']),
    timeOff: [{ id: 'off', label: 'Folga', start: '2027-03-09', end: '2027-03-09' }],
    rotation: { away: ['caio'], awayDate: TODAY },
  };
  expect(freedSlots(agenda, [entry()], NOW).map(({ slot }) => slot.time)).toEqual(times);
});
