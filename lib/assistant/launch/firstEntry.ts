import { amountIn } from '@/lib/fala/amount';
import { dayIn } from '@/lib/fala/day';
import { bareText, findAll, without, type Word } from '@/lib/fala/sentence';
import { timeIn } from '@/lib/fala/time';
import { iDid } from '@/lib/fala/verbs';
import type { Day } from '@/lib/format/dates';

import { asksToEnter, BEGINS_ANOTHER, isExpense, isIncome, isPaidByOthers, isTask } from './phrases';

/**
 * "Recebi 80 da Jussara e gastei 20 no lanche" tells of two entries: the first counts. "Comprei pão e paguei 7" is one,
 * whose price comes later.
 */
export function firstEntry(words: readonly Word[], today: Day): readonly Word[] {
  const starts = findAll(words, BEGINS_ANOTHER).map(({ used }) => words.indexOf(used[0]!));
  if (starts.length === 0) return words;
  let entry: readonly Word[] = [];
  for (const [place, start] of [0, ...starts].entries()) {
    const part = words.slice(start, starts[place]);
    if (isTask(bareText(part))) continue;
    entry = [...entry, ...part];
    if (moves(bareText(entry)) && hasPrice(entry, today)) return entry;
  }
  return words;
}

/** In "a luz veio 187 e eu paguei" the price comes first. */
const moves = (said: string): boolean =>
  [isExpense, isIncome, isPaidByOthers, asksToEnter].some((is) => is(said));

/** In "comprei 3 esmalte e paguei 36", the 3 is none. */
const COUNTS = new RegExp(String.raw`\b(?:${iDid('sell', 'buy')}) \d \w+$`);

function hasPrice(words: readonly Word[], today: Day): boolean {
  const dated = without(words, dayIn(words, { today, ahead: false, roughly: true })?.used);
  const rest = without(dated, timeIn(dated, { past: true })?.used);
  return !COUNTS.test(bareText(rest).trim()) && amountIn(rest) !== undefined;
}
