import { onDay } from '@/lib/agenda/onDay';
import { useAgenda } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';
import { useNow } from '@/lib/format/useNow';

import { dayAtGlance, type DayAtGlance } from './dayAtGlance';

/** How today stands at this moment. */
export const useDay = (today: Day): DayAtGlance =>
  dayAtGlance(onDay(useAgenda().appointments, today), useNow());
