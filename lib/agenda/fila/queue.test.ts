/*
 * Checks the walk-in queue from several sides: who is in it and how long they wait, how that wait
 * is worded, the figures of the day, and how records are merged and read from rows. Times are
 * fixed around a local noon, so limits can be hit to the millisecond.
 */
import { joined } from '@/lib/data/testing/joined';

import { activeQueue, newToken, QUEUE_WINDOW_MS, todayStats, waits } from './queue';
import { WALK_INS } from './rows';
import { walkIn } from './testing/walkIn';
import { waitLabel } from './waitLabel';

/**
 * Months count from zero: this is 6 March.
 */
const NOON = new Date(2027, 2, 6, 12).getTime();
const MINUTE = 60_000;

test('the queue has those who wait or were called within 16 hours, in the order in which they came', () => {
  const came = (id: string, joinedAt: number, fields = {}) => walkIn({ id, joinedAt, ...fields });
  // Exactly 16 hours ago is out, one millisecond later is in. The two who came at the same moment
  // keep their order in the list.
  const queue = activeQueue(
    [
      came('second', NOON - 5),
      came('served', NOON - 8, { status: 'atendido' }),
      came('gone home', NOON - QUEUE_WINDOW_MS),
      came('last night', NOON - QUEUE_WINDOW_MS + 1, { status: 'chamado' }),
      came('third', NOON - 5),
    ],
    NOON,
  );
  expect(queue.map(({ id }) => id)).toEqual(['last night', 'second', 'third']);
});

test('each waits for the services of all before them, also of who was called', () => {
  const queue = [
    walkIn({ id: 'a', status: 'chamado' }),
    walkIn({ id: 'b' }),
    walkIn({ id: 'c', durationMin: 45 }),
    walkIn({ id: 'd' }),
  ];
  // Being called brings the own wait to 0, but those 30 minutes still count for the others: d
  // waits 30 + 30 + 45 = 105.
  expect(Object.fromEntries(waits(queue))).toEqual({ a: 0, b: 30, c: 60, d: 105 });
});

// Rounded to steps of five, at least 5. The unit follows the unrounded minutes: 59 stays "~60
// min", while 61 becomes "~1 h".
test.each([
  [-3, 'é a vez'],
  [0, 'é a vez'],
  [2, '~5 min'],
  [7, '~5 min'],
  [8, '~10 min'],
  [59, '~60 min'],
  [61, '~1 h'],
  [63, '~1 h 5 min'],
  [118, '~2 h'],
  [150, '~2 h 30 min'],
])('a wait of %i minutes reads "%s"', (minutes, label) => expect(waitLabel(minutes)).toBe(label));

test('a token is a secret of its own', () => {
  expect(newToken()).toMatch(/^[0-9a-f]{32}$/);
  expect(newToken()).not.toBe(newToken());
});

test('the figures of a day are of those who came on it', () => {
  const served = (waited: number) =>
    walkIn({
      status: 'atendido',
      joinedAt: NOON,
      calledAt: NOON + waited * MINUTE,
      doneAt: NOON + 99 * MINUTE,
    });
  const lastNight = new Date(2027, 2, 5, 23, 59).getTime();
  const others = [
    walkIn({ status: 'saiu', joinedAt: NOON }),
    walkIn({ status: 'saiu', joinedAt: lastNight }),
    walkIn({ joinedAt: lastNight }),
  ];
  expect(todayStats(others, NOON)).toEqual({ served: 0, left: 1, avgWaitMin: null });
  // The mean of 10 and 15 is 12.5, rounded to 13.
  expect(todayStats([...others, served(10), served(15)], NOON)).toEqual({
    served: 2,
    left: 1,
    avgWaitMin: 13,
  });
});

test('of two changes the one that is further along stands', () => {
  const served = walkIn({ status: 'atendido', calledAt: 1, doneAt: 2, appointmentId: 'visit' });
  const called = walkIn({ status: 'chamado', calledAt: 5, phone: '71' });
  // Status and its moments move as one group, so `calledAt` stays 1 although the other change has
  // 5; the phone is merged on its own.
  expect(joined(WALK_INS, walkIn(), served, called)).toEqual({ ...served, phone: '71' });
});

test('a row without phone and length has an empty phone and 30 minutes', () => {
  const row = { ...WALK_INS.toRow(walkIn()), duration_min: null } as never;
  expect(row).toMatchObject({ phone: null });
  expect(WALK_INS.fromRow(row)).toMatchObject({ phone: '', durationMin: 30 });
});
