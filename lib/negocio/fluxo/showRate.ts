import type { Appointment } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';

/** So few visits say nothing about the next ones. */
const FEWEST = 5;

/** Which part of those who were expected in the last 90 days came: 0 to 1, with two decimals. */
export function showRate(appointments: readonly Appointment[], today: Day): number {
  const from = addDays(today, -90);
  let [came, missed] = [0, 0];
  for (const { date, status } of appointments) {
    if (date < from || date >= today) continue;
    if (status === 'Realizado') came++;
    else if (status === 'No-show') missed++;
  }
  const expected = came + missed;
  return expected < FEWEST ? 1 : Math.round((came / expected) * 100) / 100;
}
