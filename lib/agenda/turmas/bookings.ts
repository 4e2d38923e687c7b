import type { Day, Time } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';

import type { OwnClasses } from './ownClasses';
import type { ClassBooking, ClassGroup } from './records';

/** Who has booked a class by the link, day by day: first those with a place, then those who wait, as they came. */
export function bookingsByDate(bookings: readonly ClassBooking[], groupId: string): Map<Day, ClassBooking[]> {
  const waits = ({ status }: ClassBooking) => Number(status !== 'confirmado');
  const standing = bookings
    .filter((booking) => booking.groupId === groupId && booking.status !== 'cancelado')
    .sort((a, b) => waits(a) - waits(b) || a.createdAt - b.createdAt);
  const byDate = new Map<Day, ClassBooking[]>();
  for (const booking of standing) byDate.set(booking.date, [...(byDate.get(booking.date) ?? []), booking]);
  return byDate;
}

/** How many have a place by the link in classes of these days. */
export const placesByLink = ({ groups, bookings }: OwnClasses, from: Day, to: Day = '9999-12-31'): number =>
  bookings.filter(
    ({ groupId, date, status }) =>
      status === 'confirmado' && from <= date && date <= to && groups.some(({ id }) => id === groupId),
  ).length;

type Places = Pick<ClassGroup, 'capacity' | 'members'>;

const confirmed = (ofDay: readonly ClassBooking[]) =>
  ofDay.filter(({ status }) => status === 'confirmado').length;

/** Places left for the link on one day. The backend has the same rule, in `private.class_spots`. */
export const onlineSpots = ({ capacity, members }: Places, ofDay: readonly ClassBooking[]): number =>
  Math.max(0, capacity - Math.min(members.length, capacity) - confirmed(ofDay));

/** How many come to more than there are places: somebody became a member after the last place was booked by the link. */
export const tooManyOn = ({ capacity, members }: Places, ofDay: readonly ClassBooking[]): number =>
  confirmed(ofDay) > 0 ? Math.max(0, members.length + confirmed(ofDay) - capacity) : 0;

/** Where clients book a single class. */
export const classesUrl = (base: string, slug: string): string => `${base}/aulas/${slug}`;

export const promotedText = (name: string, className: string, longDate: string, time: Time): string =>
  `Oi ${firstName(name)}! Abriu uma vaga e sua reserva em ${className} (${longDate}, ${time}) está confirmada. Até lá!`;
