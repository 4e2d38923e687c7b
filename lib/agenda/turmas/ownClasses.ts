import { parse, type Day } from '@/lib/format/dates';

import type { ClassBooking, ClassGroup } from './records';

/** The classes. The professional gives them, and no colleague. */
export interface OwnClasses {
  groups: readonly Pick<ClassGroup, 'id' | 'name' | 'days' | 'time' | 'members'>[];
  bookings: readonly Pick<ClassBooking, 'groupId' | 'date' | 'status'>[];
}

export const NO_CLASSES: OwnClasses = { groups: [], bookings: [] };

/** The classes of a day to which somebody comes. */
export function classesOn({ groups, bookings }: OwnClasses, date: Day): OwnClasses['groups'] {
  const weekday = parse(date).getDay();
  const isBooked = (id: string) =>
    bookings.some((one) => one.groupId === id && one.date === date && one.status === 'confirmado');
  return groups.filter(
    ({ id, days, members }) => days.includes(weekday) && (members.length > 0 || isBooked(id)),
  );
}
