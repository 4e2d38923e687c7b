import { iso, timeOf, type Time } from '@/lib/format/dates';
import { firstName, wordsAfter } from '@/lib/format/names';
import { wholeDay } from '@/lib/format/wholeDay';

import type { DayItem } from '../dayItems';

/** "em 5 min", "agora", "há 1 h 30 min". */
export function whenLabel(minutes: number): string {
  if (minutes === 0) return 'agora';
  const distance = Math.abs(minutes);
  const [hours, rest] = [Math.floor(distance / 60), distance % 60];
  const parts = [hours > 0 && `${hours} h`, rest > 0 && `${rest} min`].filter(Boolean);
  return `${minutes > 0 ? 'em' : 'há'} ${parts.join(' ')}`;
}

/** The same for a visit, whose client may be late: "Atrasado 15 min". */
export const timingText = ({ minsTo, late }: Pick<DayItem, 'minsTo' | 'late'>): string =>
  late ? whenLabel(minsTo).replace('há', 'Atrasado') : whenLabel(minsTo);

/** First name and initial, for a screen that others can read too: "Ana S." */
export function shortName(name?: string | null): string {
  const first = firstName(name ?? '');
  const last = wordsAfter(name ?? '', first).at(-1);
  if (!first) return 'Cliente';
  return last ? `${first} ${[...last][0]?.toUpperCase()}.` : first;
}

export const clockText = (moment: number): Time => timeOf(new Date(moment));

/** "quinta-feira, 17 de dezembro" */
export const dateText = (moment: number): string => wholeDay(iso(new Date(moment)));
