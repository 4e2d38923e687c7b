import { parse, type Day, type Time } from '@/lib/format/dates';

import type { ClassBooking, ClassGroup } from './records';

/** The classes. The professional gives them, and no colleague. */
export interface OwnClasses {
  groups: readonly Pick<ClassGroup, 'id' | 'days' | 'time' | 'members'>[];
  bookings: readonly Pick<ClassBooking, 'groupId' | 'date' | 'status'>[];
}

export const NO_CLASSES: OwnClasses = { groups: [], bookings: [] };

/** When the classes of a day begin to which somebody comes. */
export function classTimes({ groups, bookings }: OwnClasses, date: Day): Time[] {
  const weekday = parse(date).getDay();
  const isBooked = (id: string) =>
    bookings.some((one) => one.groupId === id && one.date === date && one.status === 'confirmado');
  return groups
    .filter(({ id, days, members }) => days.includes(weekday) && (members.length > 0 || isBooked(id)))
    .map(({ time }) => time);
}
