import { kept } from '@/lib/data/kept';
import { fold } from '@/lib/format/search';

import { joinNumbers } from './numbers';
import type { Word } from './word';

export type { Word };

/** What a reader made out, and the words that say it. */
export interface Found<Value> {
  value: Value;
  used: readonly Word[];
}

/** "15h30" is three words; 1.200,50, 14:30, 10/03 and "2ª" are one each, the last one "2a" and no number. */
const WORD = /r?\$|[a-z]+|\d{1,2}(?:[ªº]|[ao]\b)|\d+(?:[.,:/]\d+)*/g;

/** The words of a sentence. Numbers that are written out stand there in digits. */
export function wordsOf(sentence: string): Word[] {
  const typed = sentence.normalize('NFC');
  // Folding takes accents off and leaves each letter in its place.
  const found = [...fold(typed).matchAll(WORD)];
  return joinNumbers(
    found.map(({ 0: bare, index }, place) => ({
      bare: bare.replace('ª', 'a').replace('º', 'o'),
      typed: typed.slice(place ? index : 0, found[place + 1]?.index),
    })),
  );
}

/** Stands where words were taken out, so that those around it don't read as neighbours. */
const GAP: Word = { typed: ' ', bare: '' };

export const without = (words: readonly Word[], used: readonly Word[] = []): Word[] =>
  words.map((word) => (used.includes(word) ? GAP : word));

/** As they were typed. */
export const textOf = (words: readonly Word[]): string =>
  words
    .map(({ typed }) => typed)
    .join('')
    .replace(/\s+/g, ' ')
    .trim();

/** Each reader looks at the same words many times. */
export const bareText = kept((words: readonly Word[]): string => words.map(({ bare }) => bare).join(' '));

export interface Match extends Found<string> {
  /** What the brackets of the pattern hold. */
  parts: (string | undefined)[];
  /** The bare text that follows. */
  after: string;
}

/** Where the bare words, with one blank between them, fit a pattern that begins and ends with whole words. */
export function findAll(words: readonly Word[], pattern: RegExp): Match[] {
  const text = bareText(words);
  return [...text.matchAll(pattern)].map((match) => {
    const [value, ...parts] = match;
    const end = match.index + value.length;
    let place = 0;
    const used = words.filter(({ bare }) => {
      const start = place;
      place += bare.length + 1;
      return bare && start >= match.index && start < end;
    });
    return { value, used, parts, after: text.slice(end) };
  });
}
