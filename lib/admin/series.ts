import { addDays, fmtShort, weekStart, type Day } from '@/lib/format/dates';

import { AREA_LABEL, AREAS, type AdminOverview, type DayCount } from './records';

export interface ChartBar {
  label: string;
  value: number;
}

/** One bar for each week from Monday on; the last one is the week of today. */
export function weekly(counts: readonly DayCount[], today: Day, weeks = 12): ChartBar[] {
  const first = addDays(weekStart(today), -7 * (weeks - 1));
  return Array.from({ length: weeks }, (_, week) => {
    const monday = addDays(first, 7 * week);
    const sunday = addDays(monday, 6);
    const inWeek = counts.filter(({ d }) => monday <= d && d <= sunday);
    return { label: fmtShort(monday), value: inWeek.reduce((sum, { n }) => sum + Number(n), 0) };
  });
}

/** How often the screens of each work area were opened. */
export const byArea = (features: AdminOverview['features']): ChartBar[] =>
  AREAS.map((area) => ({
    label: AREA_LABEL[area]!,
    value: features.filter((screen) => screen.area === area).reduce((sum, { n }) => sum + Number(n), 0),
  }));

/** How many there were at the end of each week; `total` at the end of the last. */
export function cumulative(total: number, counts: readonly DayCount[], today: Day, weeks = 12): ChartBar[] {
  const bars = weekly(counts, today, weeks);
  let sum = total - bars.reduce((all, { value }) => all + value, 0);
  return bars.map(({ label, value }) => ({ label, value: (sum += value) }));
}

export function daily(counts: readonly DayCount[], today: Day, days = 14): ChartBar[] {
  return Array.from({ length: days }, (_, place) => {
    const day = addDays(today, place - days + 1);
    return { label: day.slice(8), value: Number(counts.find(({ d }) => d === day)?.n ?? 0) };
  });
}
