/*
 * Checks the rules for places in a class: who gets in, who waits, who moves up, and how bookings
 * by the link share the capacity with members. The functions return new groups instead of changing
 * the one given, so the tests can all start from the same `GROUP`, which is full and has two
 * people waiting.
 */
import { joined } from '@/lib/data/testing/joined';

import { bookingsByDate, onlineSpots, tooManyOn } from './bookings';
import { attendanceRate, enroll, nextSessions, setCapacity, toggleAttendance, unenroll } from './classes';
import type { ClassBooking, ClassGroup } from './records';
import { CLASS_GROUPS } from './rows';

const GROUP = { capacity: 2, members: ['ana', 'bia'], wait: ['caio', 'duda'], attendance: {} } as ClassGroup;

test('a full class lets people wait, and the first of them takes a place that is given up', () => {
  expect(enroll(GROUP, 'eva')).toMatchObject({ status: 'espera', group: { wait: ['caio', 'duda', 'eva'] } });
  expect(enroll(GROUP, 'duda')).toEqual({ status: 'ja', group: GROUP });
  expect(unenroll(GROUP, 'ana')).toMatchObject({
    promoted: 'caio',
    group: { members: ['bia', 'caio'], wait: ['duda'] },
  });
  // Someone who only waits frees no place, so nobody is promoted.
  expect(unenroll(GROUP, 'caio')).toEqual({ group: { ...GROUP, wait: ['duda'] } });
});

// Three places leave one free, which goes to the first who waits. Zero and NaN both become one
// place, and the two members stay although they are now too many.
test.each([
  [3, 3, ['ana', 'bia', 'caio'], ['duda']],
  [9, 9, ['ana', 'bia', 'caio', 'duda'], []],
  [0, 1, ['ana', 'bia'], ['caio', 'duda']],
  [NaN, 1, ['ana', 'bia'], ['caio', 'duda']],
])('%d places', (asked, capacity, members, wait) => {
  const changed = setCapacity(GROUP, asked);
  expect(changed).toEqual({ ...GROUP, capacity, members, wait });
  // With fewer places than members nobody moves up for one who leaves.
  if (capacity === 1) expect(unenroll(changed, 'ana').promoted).toBeUndefined();
});

test('the average attendance counts those who are still members, and days without anybody', () => {
  const of = (members: string[], attendance: ClassGroup['attendance']) =>
    attendanceRate({ ...GROUP, members, attendance });
  const marked = { '2027-01-04': ['a', 'b', 'c'], '2027-01-06': ['a', 'b'] };
  // Five of eight possible attendances, three and two out of four members on two days, make 62.5
  // percent, rounded up to 63.
  expect(of(['a', 'b', 'c', 'd'], marked)).toBe(63);
  expect(of(['a'], marked)).toBe(100);
  expect(of(['a'], {})).toBeNull();
  // Marking twice takes the mark back but leaves the day with an empty list, so the rate is 0 and
  // not null.
  const undone = ['once', 'again'].reduce((group) => toggleAttendance(group, '2027-01-04', 'ana'), GROUP);
  expect(attendanceRate(undone)).toBe(0);
});

test('a class of Mondays and Wednesdays, seen on a Tuesday', () => {
  const days = { days: [1, 3] };
  expect(nextSessions(days, '2027-01-05', 3)).toEqual(['2027-01-06', '2027-01-11', '2027-01-13']);
  expect(nextSessions(days, '2027-01-06', 1)).toEqual(['2027-01-06']);
  expect(nextSessions({ days: [] }, '2027-01-06')).toEqual([]);
});

test('those who booked by the link: first who has a place, then who waits', () => {
  const booking = (id: string, status: ClassBooking['status'], createdAt: number) =>
    ({ id, groupId: 'yoga', date: '2027-01-06', status, createdAt }) as ClassBooking;
  const bookings = [
    booking('waits', 'espera', 1),
    booking('later', 'confirmado', 3),
    booking('first', 'confirmado', 2),
    booking('gone', 'cancelado', 0),
    { ...booking('elsewhere', 'confirmado', 0), groupId: 'pilates' },
  ];
  const ofDay = bookingsByDate(bookings, 'yoga').get('2027-01-06')!;
  expect(ofDay.map(({ id }) => id)).toEqual(['first', 'later', 'waits']);
  // Five places less one member and two confirmed bookings; the one who waits takes none.
  expect(onlineSpots({ capacity: 5, members: ['ana'] }, ofDay)).toBe(2);
  expect(onlineSpots({ capacity: 1, members: ['ana', 'bia'] }, [])).toBe(0);
  expect(tooManyOn({ capacity: 3, members: ['ana'] }, ofDay)).toBe(0);
  expect(tooManyOn({ capacity: 3, members: ['ana', 'bia'] }, ofDay)).toBe(1);
  // Members alone may exceed the capacity: without a confirmed booking there is nothing to count.
  expect(tooManyOn({ capacity: 1, members: ['ana', 'bia'] }, [])).toBe(0);
});

test('two devices that enrolled somebody for the last place: both are in it', () => {
  // Both devices start from the same single free place, so each enrolment succeeds by itself.
  // Joining keeps both, and the class of two ends up with three members.
  const before = { ...GROUP, members: ['ana'], wait: [] };
  const [bia, caio] = ['bia', 'caio'].map((id) => enroll(before, id).group);
  const { members } = joined(CLASS_GROUPS, before, bia!, caio!);
  expect(members.sort()).toEqual(['ana', 'bia', 'caio']);
});
