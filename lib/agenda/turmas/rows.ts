import { kindOf } from '@/lib/data/documents/kindOf';

import { enroll } from './classes';
import type { ClassBooking, ClassGroup } from './records';

/**
 * Two devices changed a class without knowing of each other: whoever either of them enrolled is in it, or waits where
 * there are not enough places for both, and a roll call made on either stays.
 */
export function mergeGroups(earlier: ClassGroup, later: ClassGroup): ClassGroup {
  const attendance = { ...earlier.attendance, ...later.attendance };
  return [...earlier.members, ...earlier.wait].reduce((group, id) => enroll(group, id).group, {
    ...later,
    attendance,
  });
}

export const CLASS_GROUPS = kindOf<ClassGroup>()({
  key: 'turmas',
  table: 'class_groups',
  fields: ['name', 'days', 'time', 'capacity', 'members', 'wait', 'attendance', 'online'],
  merge: mergeGroups,
});

export const CLASS_BOOKINGS = kindOf<ClassBooking>()({
  key: 'class_bookings',
  table: 'class_bookings',
  fields: ['groupId', 'date', 'name', 'phone', 'status', 'canceledAt'],
  readOnly: ['token', 'promotedAt'],
});
