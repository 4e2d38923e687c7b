/*
 * Asks freeTimes for days seen from one Monday, with nothing booked and the default hours.
 */
import { DEFAULT_HOURS } from '@/lib/perfil/defaults';

import { NO_CLASSES } from '../turmas/ownClasses';

import { freeTimes } from './freeTimes';

const MONDAY = '2027-03-08';
const free = (date: string, now: string) =>
  freeTimes({ appts: [], classes: NO_CLASSES, date, hours: DEFAULT_HOURS }, MONDAY, now);

// Today leaves four times after 15:40. The other rows stop at eight, the limit that freeTimes
// sets.
test.each([
  ['this afternoon', MONDAY, '15:40', MONDAY, '16:00 16:30 17:00 17:30'],
  [
    'tomorrow once today is over',
    MONDAY,
    '18:00',
    '2027-03-09',
    '09:00 09:30 10:00 10:30 11:00 11:30 13:00 13:30',
  ],
  [
    'on another day whatever the time',
    '2027-03-13',
    '18:00',
    '2027-03-13',
    '09:00 09:30 10:00 10:30 11:00 11:30 12:00 12:30',
  ],
])('room %s', (_, date, now, day, times) => {
  expect(free(date, now)).toEqual({ date: day, times: times.split(' ') });
});

test('neither on a day that has passed nor on a closed one', () => {
  // The first day is refused for being before today. The second has no times, and the day after is
  // tried only when today was asked for.
  expect([free('2027-03-05', '10:00'), free('2027-03-14', '10:00')]).toEqual([null, null]);
});
