import { addDays, type Day, type Time } from '@/lib/format/dates';

import { freeSlots, type DayQuery } from '../slots';

/** Some free times of a day; once today's are over, those of tomorrow. Null where there are none. */
export function freeTimes(
  query: Omit<DayQuery, 'notBefore'>,
  today: Day,
  now: Time,
): { date: Day; times: Time[] } | null {
  const { date } = query;
  if (date < today) return null;
  const isToday = date === today;
  const on = (day: Day, notBefore?: Time) => ({
    date: day,
    times: freeSlots({ ...query, date: day, notBefore, durationMin: 30, limit: 8 }),
  });
  const days = isToday ? [on(date, now), on(addDays(date, 1))] : [on(date)];
  return days.find(({ times }) => times.length > 0) ?? null;
}
