/*
 * Runs one list of visits through the queue and checks who stays in it, how far it has got and who
 * comes next. The list is built once and shared by the first test's checks; each visit that should
 * be left out fails for a reason of its own.
 */
import type { Client } from '@/lib/data/records';

import { visit } from './testing/visit';
import { nextInQueue, queueKey, queueProgress, tomorrowQueue } from './tomorrowQueue';

const TOMORROW = '2027-03-09';
/**
 * `rua` has a number without an area code, and `gone` is missing here so that the lookup gives
 * undefined.
 */
const PHONES: Record<string, string> = { ana: '(71) 98765-4321', bia: '71 3333-4444', rua: '98765-4321' };
const clientById = (id: string) => (PHONES[id] ? ({ id, phone: PHONES[id] } as Client) : undefined);

const queue = tomorrowQueue(
  [
    visit({ id: 'today' }),
    visit({ id: 'early', date: TOMORROW, time: '08:00', clientId: 'bia' }),
    visit({ id: 'no area code', date: TOMORROW, clientId: 'rua' }),
    visit({ id: 'no client', date: TOMORROW, clientId: 'gone' }),
    visit({ id: 'asked for', date: TOMORROW, pendingApproval: true }),
    visit({ id: 'cancelled', date: TOMORROW, status: 'Cancelado' }),
    visit({ id: 'late', date: TOMORROW, time: '15:00', clientResponse: 'confirmado' }),
    visit({ id: 'last', date: TOMORROW, time: '16:00' }),
  ],
  clientById,
  TOMORROW,
  ['early'],
);

test('whoever comes tomorrow and can be written to is reminded in turn', () => {
  expect(queue.map(({ appt, sent }) => [appt.id, sent])).toEqual([
    ['early', true],
    ['late', false],
    ['last', false],
  ]);
  expect(queueProgress(queue)).toEqual({ sent: 1, total: 3, pct: 33 });
  // Without the flag the confirmed visit is next; with it the queue goes on to the one after.
  expect([nextInQueue(queue)?.appt.id, nextInQueue(queue, true)?.appt.id]).toEqual(['late', 'last']);
});

test('without anyone to remind nothing is done, and nobody signed in has a queue too', () => {
  expect(queueProgress([])).toEqual({ sent: 0, total: 0, pct: 0 });
  expect(nextInQueue([])).toBeUndefined();
  expect(queueKey(null, TOMORROW)).toBe('lembretes-amanha:local:2027-03-09');
});
