import { dayIn } from '@/lib/fala/day';
import { findAll, type Word } from '@/lib/fala/sentence';
import type { Day } from '@/lib/format/dates';

import { IS_DUE } from './verbs';

/** "Da luz que vence dia 15", "ela paga sexta": such a day tells when something is due, not when money moved. */
export function dueIn(words: readonly Word[], today: Day): readonly Word[] {
  for (const { used } of findAll(words, IS_DUE)) {
    const rest = words.slice(words.indexOf(used.at(-1)!) + 1);
    const day = dayIn(rest, { today, ahead: true, roughly: true });
    if (day && day.used[0] === rest[0]) return [...used, ...day.used];
  }
  return [];
}
