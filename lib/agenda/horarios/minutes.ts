import type { Appointment } from '@/lib/data/records';
import { pad, type Time } from '@/lib/format/dates';

/** The minute of the day at which a time lies; midnight without one. */
export function toMin(time: Time = ''): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

export const fmtMin = (minutes: number): Time => `${pad(Math.floor(minutes / 60))}:${pad(minutes % 60)}`;

/** How long a visit takes, in minutes. */
export const lengthOf = ({ durationMin }: Pick<Appointment, 'durationMin'>): number => durationMin || 60;
