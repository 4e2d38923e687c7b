import { visit } from '../testing/visit';

import { conflictsWith } from './conflicts';

const TEAM = new Set(['bia']);

test.each([
  ['59 minutes later', '10:59', {}, true],
  ['an hour later', '11:00', {}, false],
  ['two hours from 08:45', '08:45', { durationMin: 120 }, true],
  ['two hours of a colleague', '08:45', { durationMin: 120, memberId: 'bia' }, false],
  ['a colleague at almost the same time', '10:30', { memberId: 'bia' }, true],
  ['a time that is being typed', '10:', {}, false],
])('a visit at 10:00, and %s', (_, time, fields, warned) => {
  const booked = visit({ durationMin: 60 });
  const typed = visit({ id: 'new', time, ...fields });
  expect(conflictsWith([booked], typed, TEAM)).toEqual(warned ? [booked] : []);
  expect(conflictsWith([{ ...booked, status: 'Cancelado' }], typed, TEAM)).toEqual([]);
});
