import type { Period } from '@/lib/agenda/horarios/workingHours';
import { iso, parse, timeOf, toMillis, type Day, type Time } from '@/lib/format/dates';
import type { WorkingHours } from '@/lib/perfil/records';

import { dayIn } from './day';
import { findAll, without, type Match, type Word } from './sentence';
import { timeIn } from './time';

export interface Moment {
  today: Day;
  now?: Time;
  work?: readonly Period[];
  /** The same by the day of the week. */
  workOn?: WorkingHours;
  roughly?: boolean;
}

interface When {
  date?: Day;
  time?: Time;
  /** The words that say neither. */
  rest: Word[];
}

/** When something is to be: the day first, so that its number is no hour, then the time. */
export function whenIn(words: readonly Word[], { today, now, work, workOn, roughly }: Moment): When {
  const span = now && spanIn(words, toMillis(today, now));
  if (span) return span;
  const day = dayIn(words, { today, ahead: true, roughly });
  const others = without(words, day?.used);
  const time = timeIn(others, {
    work,
    workThen: day && workOn?.[parse(day.value).getDay()],
    roughly,
    after: day?.value === today ? now : undefined,
  });
  return { date: day?.value, time: time?.value, rest: without(others, time?.used) };
}

/** "Uma hora e meia", "1h30", "20 minutos": how long something lasts; `minutesIn` takes what the brackets hold. */
export const LENGTH = String.raw`(\d{1,3}|uma|meia) (min|minutos?|h|horas?)\b(?:(?: e|(?<= h)) (meia|\d\d?)\b(?: min(?:utos)?\b)?)?`;
const SPAN = new RegExp(String.raw`\b(?:daqui(?: a)?|em|dentro de) ${LENGTH}`, 'g');

/** "Em 2 horas" is no time of the clock: it counts from now. */
function spanIn(words: readonly Word[], now: number): When | undefined {
  const [span] = findAll(words, SPAN);
  if (!span) return undefined;
  const moment = new Date(now + minutesIn(span.parts) * 60_000);
  return { date: iso(moment), time: timeOf(moment), rest: without(words, span.used) };
}

export function minutesIn([count, unit = '', more]: Match['parts']): number {
  const number = count === 'meia' ? 0.5 : Number(count) || 1;
  return unit.startsWith('h') ? number * 60 + (more === 'meia' ? 30 : Number(more ?? 0)) : number;
}
