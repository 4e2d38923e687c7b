/*
 * Describes to the data layer how class groups and class bookings are kept: key, table and fields
 * of each. The synced stores are built from these two constants.
 */
import { kindOf } from '@/lib/data/documents/kindOf';

import type { ClassBooking, ClassGroup } from './records';

export const CLASS_GROUPS = kindOf<ClassGroup>()({
  key: 'turmas',
  table: 'class_groups',
  fields: ['name', 'days', 'time', 'capacity', 'members', 'wait', 'attendance', 'online'],
  shape: { tables: ['attendance'] },
});

export const CLASS_BOOKINGS = kindOf<ClassBooking>()({
  key: 'class_bookings',
  table: 'class_bookings',
  fields: ['groupId', 'date', 'name', 'phone', 'status', 'canceledAt'],
  readOnly: ['token', 'promotedAt'],
  pageKeys: ['token'],
});
