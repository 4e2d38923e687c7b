import { diffDays, type Day } from '@/lib/format/dates';

/** Below zero when `to` is the earlier day. */
export const daysBetween = (from: Day, to: Day): number => diffDays(to, from);
