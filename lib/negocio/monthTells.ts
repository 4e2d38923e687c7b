import type { Day } from '@/lib/format/dates';
import { dayOfMonth } from '@/lib/format/months';

/** Before the 10th a month is too young to say how it goes: a holiday or a late start is half of it. */
export const monthTells = (today: Day): boolean => dayOfMonth(today) >= 10;
