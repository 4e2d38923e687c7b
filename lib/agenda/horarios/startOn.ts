import { iso, timeOf, type Day, type Time } from '@/lib/format/dates';

import { fmtMin, toMin } from './minutes';

const FIRST: Time = '09:00';
const LAST = 23 * 60 + 30;

/**
 * When a new visit begins on a day that was chosen without a time. At 09:00; today that may be past, and whoever books in
 * a hurry doesn't look: then it is the next half hour.
 */
export function startOn(date: Day, moment = new Date()): Time {
  const now = timeOf(moment);
  if (date !== iso(moment) || now <= FIRST) return FIRST;
  return fmtMin(Math.min(LAST, Math.ceil(toMin(now) / 30) * 30));
}
