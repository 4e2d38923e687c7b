import type { Stamped } from '@/lib/data/records';
import type { Day, Time } from '@/lib/format/dates';

/** A class that meets every week and has a fixed number of places. */
export interface ClassGroup extends Stamped {
  name: string;
  /** Weekdays, 0 for Sunday to 6 for Saturday, in this order. */
  days: number[];
  time: Time;
  capacity: number;
  /** Clients who come every week; more than there are places when some were taken away. */
  members: string[];
  /** Clients who wait for a place, the next one first. */
  wait: string[];
  /** Who was there. A day that was once marked stays, also without anybody. */
  attendance: Record<Day, string[]>;
  /** Open for bookings of a single class by the public link. */
  online: boolean;
}

/** A place in one class, taken or waited for by the public link. */
export interface ClassBooking extends Stamped {
  groupId: string;
  date: Day;
  /** As the client typed them. */
  name: string;
  phone: string;
  status: 'confirmado' | 'espera' | 'cancelado';
  canceledAt: string | null;
  /** Opens the client's own page. */
  token: string;
  /** When a place became free for somebody who waited. */
  promotedAt: string | null;
}
