import type { Appointment } from '@/lib/data/records';
import { timeOf, toMillis, type Time } from '@/lib/format/dates';

import { lengthOf } from '../horarios/minutes';
import { isActive } from '../isActive';

type Visit = Pick<Appointment, 'status' | 'date' | 'time' | 'durationMin'>;

/** Who pays for a visit whose end has passed was there: what else changes with the payment. */
export const tookPlace = (visit: Visit, now = Date.now()): Partial<Pick<Appointment, 'status'>> =>
  isActive(visit) && toMillis(visit.date, visit.time) + lengthOf(visit) * 60_000 <= now
    ? { status: 'Realizado' }
    : {};

/** Whoever came early may be served before their time, and who came late after it. */
export const beganAt = ({ time, startedAt }: Pick<Appointment, 'time' | 'startedAt'>): Time =>
  startedAt ? timeOf(new Date(startedAt)) : time;
