import { iso, timeOf, type Day, type Time } from '@/lib/format/dates';

import { toMin, fmtMin } from './minutes';

const FIRST: Time = '09:00';
const LAST = 23 * 60 + 30;

/**
 * What the form of a visit opens with on a day that was chosen without a time. By itself it begins at 09:00; today that
 * may be past, and whoever books in a hurry doesn't look: then it is the next half hour.
 */
export function startOn(date: Day, moment = new Date()): { date: Day; time?: Time } {
  const now = timeOf(moment);
  if (date !== iso(moment) || now <= FIRST) return { date };
  return { date, time: fmtMin(Math.min(LAST, Math.ceil(toMin(now) / 30) * 30)) };
}
