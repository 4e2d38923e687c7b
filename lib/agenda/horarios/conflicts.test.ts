/*
 * Holds typed visits against one booked at 10:00, then against a class, through conflictsWith. Two
 * rules show apart here: a start less than an hour away, and minutes that overlap.
 */
import { visit } from '../testing/visit';
import { NO_CLASSES, type OwnClasses } from '../turmas/ownClasses';

import { conflictsWith } from './conflicts';

const TEAM = new Set(['bia']);

// 08:45 is 75 minutes before 10:00, too far to count as near; its 120 minutes run to 10:45, and
// that overlap alone makes the clash.
test.each([
  ['59 minutes later', '10:59', {}, true],
  ['an hour later', '11:00', {}, false],
  ['two hours from 08:45', '08:45', { durationMin: 120 }, true],
  ['two hours of a colleague', '08:45', { durationMin: 120, memberId: 'bia' }, false],
  ['a colleague at almost the same time', '10:30', { memberId: 'bia' }, false],
  ['the same client with a colleague', '10:30', { memberId: 'bia', clientId: 'ana' }, true],
  ['a time that is being typed', '10:', {}, false],
])('a visit at 10:00, and %s', (_, time, fields, warned) => {
  const booked = visit({ clientId: 'ana', durationMin: 60 });
  const typed = visit({ id: 'new', clientId: 'caio', time, ...fields });
  const among = (appts: (typeof booked)[]) =>
    conflictsWith({ appts, classes: NO_CLASSES, team: TEAM }, typed);
  expect(among([booked])).toEqual(warned ? [booked] : []);
  // Each row runs again with the booked visit cancelled: an inactive one is in nobody's way.
  expect(among([{ ...booked, status: 'Cancelado' }])).toEqual([]);
});

test('a class is in the way of the professional, and of no colleague', () => {
  const typed = visit({ date: '2027-03-08', time: '10:30' });
  // Without a durationMin the class counts as 60 minutes, so 10:30 falls inside it.
  const yoga = { id: 'yoga', name: 'Yoga', days: [1], time: '10:00', members: ['ana'] };
  const shop = { appts: [], classes: { groups: [yoga], bookings: [] } satisfies OwnClasses, team: TEAM };
  expect(conflictsWith(shop, typed)).toMatchObject([{ name: 'Yoga', time: '10:00' }]);
  expect(conflictsWith(shop, { ...typed, memberId: 'bia' })).toEqual([]);
});
