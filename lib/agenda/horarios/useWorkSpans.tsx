import { useMemo } from 'react';

import type { Day } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { openingOf } from '../team';
import { workSpans, type WorkSpan } from '../timeline';

import { blockedBy } from './daysOff';

/** When the professional works on a day, and the minutes from one time that can be booked to the next. */
export function useWorkSpans(day: Day): { spans: WorkSpan[]; step: number | undefined } {
  const { hours, step, timeOff } = openingOf(useProfile().profile);
  const spans = useMemo(() => (blockedBy(timeOff, day) ? [] : workSpans(hours, day)), [timeOff, hours, day]);
  return { spans, step };
}
