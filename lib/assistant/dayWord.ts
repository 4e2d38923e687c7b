/*
 * Names a day as an answer says it, with words for today and tomorrow only.
 */
import { addDays, fmtShort, type Day } from '@/lib/format/dates';

/** "hoje", "amanhã" or 25/12 */
export function dayWord(day: Day, today: Day): string {
  if (day === today) return 'hoje';
  return day === addDays(today, 1) ? 'amanhã' : fmtShort(day);
}
