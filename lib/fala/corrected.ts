import type { Day } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';

import { dayIn } from './day';
import { bareText, findAll, textOf, wordsOf, type Word } from './sentence';
import { timeIn } from './time';

const SAID = /\b(?:(?:nao )?(?:quer dizer|ou melhor|alias|digo|minto|desculpa|na verdade)|nao)\b/g;

/** "Gastei 50, quer dizer, 60", "terça não quarta": what follows such words stands in the place of what it corrects. */
export function corrected(sentence: string, today: Day): string {
  if (!fold(sentence).match(SAID)) return sentence;
  const words = wordsOf(sentence);
  for (const { value, used } of findAll(words, SAID)) {
    const place = words.indexOf(used[0]!);
    const [before, after] = [words.slice(0, place), words.slice(place + used.length)];
    const wrong = wrongIn(before, after, today, value === 'nao');
    if (wrong.length === 0) continue;
    return corrected(textOf([...before.filter((word) => !wrong.includes(word)), ...after]), today);
  }
  return sentence;
}

/** What is of the same kind as that by which the correction begins: a day, a time, a number, or a name behind "a" or "no". */
function wrongIn(
  before: readonly Word[],
  after: readonly Word[],
  today: Day,
  isBeside: boolean,
): readonly Word[] {
  const day = (words: readonly Word[]) => dayIn(words, { today, ahead: true })?.used ?? [];
  const time = (words: readonly Word[]) => timeIn(words)?.used ?? [];
  for (const kind of [day, time, amount]) {
    if (!kind(after).includes(after[0]!)) continue;
    const wrong = kind(before);
    return isBeside && !wrong.includes(before.at(-1)!) ? [] : wrong;
  }
  if (isBeside) return [];
  const [lead] = LEADS.filter((one) => one.test(bareText(after)));
  const start = lead ? before.findLastIndex(({ bare }) => lead.test(`${bare} `)) : -1;
  const kept = [...day(before), ...time(before), ...amount(before)];
  return start < 0 ? [] : before.slice(start).filter((word) => !kept.includes(word));
}

const LEADS = [/^[ao] /, /^n[ao]s? /, /^d[aeo]s? /, /^(?:pr[ao]|para) /, /^com /];

/** The last number, with what it counts. */
function amount(words: readonly Word[]): readonly Word[] {
  const numbers = findAll(words, /(?:\br?\$ )?\b\d[\d.,]*\b(?: (?:reais|real|contos?))?/g);
  return numbers.at(-1)?.used ?? [];
}
