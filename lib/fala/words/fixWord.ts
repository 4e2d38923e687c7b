import { kept } from '@/lib/data/kept';

import { CANON, VOCAB } from './concepts';
import { lev } from './lev';
import { MONTH_WORDS, STOP_WORDS } from './lists';
import { RIGHT_WORDS } from './rightWords';

const NO_NAMES: readonly string[] = [];

/** A mistyped word as it was meant. `names` are words of the person's own records. */
export const fixWord = (word: string, names: readonly string[] = NO_NAMES): string =>
  isRight(word) || word.length < 4 || /\d/.test(word) ? word : nearest(names, word);

/** A word that people mean as they typed it. */
export const isRight = (word: string): boolean =>
  CANON.has(word) || STOP_WORDS.has(word) || MONTH_WORDS.includes(word) || RIGHT_WORDS.has(word);

/** A question is read anew at each letter, and most of its words stay. */
const nearest = kept((names: readonly string[], word: string): string => {
  if (names.includes(word)) return word;
  const begun = (whole: string) => whole.startsWith(word) && whole.length <= word.length + 2;
  const whole = word.length >= 5 && VOCAB.find(begun);
  if (whole) return whole;

  const most = word.length <= 6 ? 1 : 2;
  let [best, distance] = [word, most + 1];
  for (const candidate of [...VOCAB, ...names]) {
    if (Math.abs(candidate.length - word.length) > most) continue;
    const slips = lev(word, candidate);
    // "Merenda" is no mistyped "renda".
    if (slips > 1 && word[0] !== candidate[0]) continue;
    if (slips < distance) [best, distance] = [candidate, slips];
  }
  return best;
});
