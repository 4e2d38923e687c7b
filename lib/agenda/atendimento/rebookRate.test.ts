/*
 * Checks when a next booking counts for a finished visit. The table changes one next visit field
 * by field, beside a single finished one, so the rate can only be 100 or 0.
 */
import type { Appointment } from '@/lib/data/records';

import { visit } from '../testing/visit';

import { rebookRate } from './rebookRate';

const DAY = '2027-03-08';
const at = (moment: string) => new Date(moment).getTime();
const done = visit({ id: 'done', date: DAY, time: '10:00', status: 'Realizado' });
/**
 * Booked in the last second that counts: for a visit on the 8th the limit is 00:00 on the 10th.
 */
const next = visit({ id: 'next', date: '2027-04-08', createdAt: at('2027-03-09T23:59:59') });

test.each<[string, Partial<Appointment>, number]>([
  ['until the end of the next day', {}, 100],
  ['not on the day after it', { createdAt: at('2027-03-10T00:00') }, 0],
  ['also for later on the same day', { date: DAY, time: '15:00' }, 100],
  ['not for the time before it', { date: DAY, time: '09:00' }, 0],
  ['also when the client then missed it', { status: 'No-show' }, 100],
  ['not when it was cancelled', { status: 'Cancelado' }, 0],
  ['not by someone else', { clientId: 'other' }, 0],
  ['not in the demonstration', { sample: true }, 0],
])('a next visit counts %s', (_, fields, rate) => {
  const result = rebookRate([done, { ...next, ...fields }], '2027-03-01', '2027-03-31');
  expect(result).toEqual({ rate, done: 1, rebooked: rate / 100 });
});

// One visit is not done and the other is a sample, so there is nothing to divide by.
test('the rate is unknown without finished visits', () => {
  expect(rebookRate([next, { ...done, sample: true }], '2027-03-01', '2027-03-31').rate).toBeNull();
});
