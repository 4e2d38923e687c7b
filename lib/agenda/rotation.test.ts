/*
 * Checks the order in which people take clients: the fixed order, today's queue with its next
 * person, who takes a client while all are busy, and the marks for being away. The tables go
 * through `participants` first and then `turnQueue`, whose result feeds `nextTurn` or `takerOf`.
 * The clock is passed in, so no result depends on when the tests run.
 */
import type { Appointment } from '@/lib/data/records';
import { toMillis } from '@/lib/format/dates';

import {
  moveInOrder,
  nextTurn,
  participants,
  takerOf,
  toggleAway,
  turnQueue,
  type RotationConfig,
} from './rotation';
import { visit } from './testing/visit';

/**
 * `begun` sets no date, so the default of the `visit` helper has to be this same day; otherwise
 * the visits would not count for the queue.
 */
const TODAY = '2027-03-08';
const BIA = { id: 'bia', name: 'Bia' };
const CAIO = { id: 'caio', name: 'Caio' };
const people = participants({}, [BIA, CAIO]);

const begun = (memberId: string | null, time: string, fields: Partial<Appointment> = {}) =>
  visit({ memberId, time, ...fields });

/**
 * Gives the whole queue and the next person side by side, since they can differ: with everyone
 * away there is still an order, but nobody is next.
 */
const order = (cfg: RotationConfig, visits: Appointment[], now = '12:00') => {
  const queue = turnQueue(cfg, people, visits, TODAY, now);
  return [queue.map(({ name }) => name).join(' '), nextTurn(queue, cfg.mode)?.name ?? null];
};

// Whoever is missing from `order` gets the place after its end, and the stable sort keeps them as
// they were: with ['caio'], Caio has place 0, the owner and Bia both 1.
test.each<[string, RotationConfig, string]>([
  ['the owner is first', {}, 'Você Bia Caio'],
  ['those without a place come last', { order: ['caio'] }, 'Caio Você Bia'],
  ['the owner has a place too', { order: ['bia', null] }, 'Bia Você Caio'],
  ['the owner takes no part', { ownerIn: false }, 'Bia Caio'],
])('fixed order: %s', (_, cfg, names) => {
  expect(
    participants(cfg, [BIA, CAIO])
      .map(({ name }) => name)
      .join(' '),
  ).toBe(names);
});

const livre = { mode: 'livre' } as const;
/**
 * With both others away, only the owner can be next, so the result shows directly whether she
 * counts as busy.
 */
const alone: RotationConfig = { ...livre, away: ['bia', 'caio'], awayDate: TODAY };
/**
 * Created at the very minute it starts, so it isn't taken as done early, which needs `createdAt`
 * before the start. It keeps its planned length and the owner stays busy.
 */
const walkIn: Partial<Appointment> = { status: 'Realizado', createdAt: toMillis(TODAY, '11:30') };
/**
 * Used as `startedAt` of a visit booked for 10:50: its length is counted from 11:55, so it still
 * runs at 12:00.
 */
const LATE = toMillis(TODAY, '11:55');
const away = { away: [null, 'bia'], awayDate: TODAY };
// At 12:00 the window of 30 minutes reaches to 12:30 without including it: a visit at 12:20 makes
// the owner busy, one at 12:30 doesn't. Neither has begun, so `lastAt` stays null. Being busy
// moves her back only in the mode 'livre'. Someone with no visit yet sorts as -1, ahead of all who
// have served.
test.each<[string, RotationConfig, Appointment[], string, string | null]>([
  ['nobody has served yet', {}, [], 'Você Bia Caio', 'Você'],
  ['the longest wait', {}, [begun(null, '10:30'), begun('bia', '09:00')], 'Caio Bia Você', 'Caio'],
  [
    'the fewest visits, with the same last start',
    {},
    [begun(null, '08:00'), begun(null, '09:00'), begun('bia', '09:00'), begun('caio', '09:00')],
    'Bia Caio Você',
    'Bia',
  ],
  ['a visit soon, by turn', {}, [begun(null, '12:20')], 'Você Bia Caio', 'Você'],
  ['a visit soon, whoever is free', livre, [begun(null, '12:20')], 'Bia Caio Você', 'Bia'],
  ['a visit in half an hour', livre, [begun(null, '12:30')], 'Você Bia Caio', 'Você'],
  ['a visit that just ended', livre, [begun(null, '11:00')], 'Bia Caio Você', 'Bia'],
  ['a visit that began late', alone, [begun(null, '10:50', { startedAt: LATE })], 'Bia Caio Você', null],
  ['a visit done early', alone, [begun(null, '11:30', { status: 'Realizado' })], 'Você Bia Caio', 'Você'],
  ['a walk-in being served', alone, [begun(null, '11:30', walkIn)], 'Bia Caio Você', null],
  ['people away', away, [], 'Caio Você Bia', 'Caio'],
  ['people away yesterday', { ...away, awayDate: '2027-03-07' }, [], 'Você Bia Caio', 'Você'],
  ['everyone away', { ...away, away: [null, 'bia', 'caio'] }, [], 'Você Bia Caio', null],
  [
    'visits that count for nobody',
    livre,
    [
      begun('gone', '11:30'),
      begun(null, '11:30', { status: 'Cancelado' }),
      begun('bia', '11:30', { status: 'No-show' }),
      begun('caio', '11:30', { date: '2027-03-07' }),
    ],
    'Você Bia Caio',
    'Você',
  ],
])('turn: %s', (_, cfg, visits, queue, next) => {
  expect(order(cfg, visits)).toEqual([queue, next]);
});

// 'livre' is needed here: by turn, busy people stay available and the fallback of `takerOf` would
// not be reached. Without the owner, the first in the queue is taken: Caio began at 11:40, before
// Bia at 11:50.
test.each<[string, RotationConfig, string | null]>([
  ['stays the owner’s', {}, null],
  ['is for the first of the others where the owner takes no turns', { ownerIn: false }, 'caio'],
  ['is so where the owner is away', { away: [null], awayDate: TODAY }, 'caio'],
  ['passes over who is away', { ownerIn: false, away: ['caio'], awayDate: TODAY }, 'bia'],
])('who comes while all are busy %s', (_, cfg, taker) => {
  const visits = [begun(null, '11:00'), begun('bia', '11:50'), begun('caio', '11:40')];
  const queue = turnQueue({ ...livre, ...cfg }, participants(cfg, [BIA, CAIO]), visits, TODAY, '11:55');
  expect(takerOf(queue, 'livre')).toBe(taker);
});

// The new order names everyone, also those who had no place before. A move that can't be made
// gives back the same object, which `toBe` checks.
test('people move by one place, and not past the ends', () => {
  expect(moveInOrder({ mode: 'livre' }, people, 'bia', -1)).toEqual({
    mode: 'livre',
    order: ['bia', null, 'caio'],
  });
  const cfg = { order: ['bia'] };
  expect(moveInOrder(cfg, people, null, -1)).toBe(cfg);
  expect(moveInOrder(cfg, people, 'caio', 1)).toBe(cfg);
  // An unknown id is found at -1, and -1 + 1 = 0 would be a real place, so the target alone could
  // not rule it out.
  expect(moveInOrder(cfg, people, 'gone', 1)).toBe(cfg);
});

// Bia's mark from the day before is dropped with the first change of today, not carried over to
// the new date.
test('marks as away hold for one day', () => {
  const yesterday = { away: ['bia'], awayDate: '2027-03-07' };
  const today = toggleAway(yesterday, null, TODAY);
  expect(today).toEqual({ away: [null], awayDate: TODAY });
  expect(toggleAway(today, null, TODAY).away).toEqual([]);
});
