import type { Client } from '@/lib/data/records';

import { isSplitName, namesLike, peopleBy, type Named } from './nameIndex';
import type { Found, Word } from './sentence';
import { soundAlike } from './sound';
import { order } from './verbs';
import { isRight } from './words/fixWord';
import { FAMILY_NAMES, GIVEN_NAMES, TITLES } from './words/names';

interface Options {
  clients: readonly Client[];
  /** For a line of a bank, where strangers stand too: a first name alone is not enough. */
  sure?: boolean;
  /** Of somebody who paid: there "a padaria" is nearly the name of Padaria Estrela. */
  pays?: boolean;
}

/** A word of a name, and the word that said it. */
interface Said {
  name: string;
  word: Word;
}

/** A client, and what of the name was said. */
type Fit = [named: Named, said: readonly Said[]];

interface People extends Found<readonly Client[]> {
  /** Only nearly the name that was said, "Rosane" for Rosana: a slip, or somebody else. */
  isNear: boolean;
}

/** Whom a sentence names. Several when it fits them equally well: then one has to ask. */
export function personIn(
  all: readonly Word[],
  { clients, sure = false, pays = false }: Options,
): People | undefined {
  const words = sure ? all : withSplitNames(all, clients);
  const isMeant = sure
    ? isSurely
    : (fit: Fit) => (tells(fit) || (pays && hasFirst(fit))) && !isAnother(fit, words);
  let best: Fit[] = [];
  let most = 0;
  for (const fit of fitsIn(words, clients)) {
    const rank = rankOf(fit);
    if (rank < most || !isMeant(fit)) continue;
    if (rank > most) [best, most] = [[], rank];
    best.push(fit);
  }
  if (!best[0]) return undefined;
  const said = best[0][1].map(({ word }) => word);
  const stranger = unknownBefore(best[0], words);
  const isTitle = (word: Word, place: number) => TITLES.has(word.bare) && said.includes(words[place + 1]!);
  return {
    value: best.map(([{ client }]) => client),
    used: [...(stranger ? [stranger] : []), ...said, ...words.filter(isTitle)].flatMap(partsOf),
    isNear: !!stranger || best[0][1].some(isMistyped) || (pays && !tells(best[0])),
  };
}

interface SplitName extends Word {
  parts: readonly Word[];
}

const partsOf = (word: Word | SplitName): readonly Word[] => ('parts' in word ? word.parts : [word]);

function withSplitNames(words: readonly Word[], clients: Options['clients']): readonly (Word | SplitName)[] {
  const place = words.findIndex((word, at) => words[at + 1] && isSplitName(word, words[at + 1]!, clients));
  if (place < 0) return words;
  const parts = words.slice(place, place + 2);
  const name = {
    typed: parts.map(({ typed }) => typed).join(''),
    bare: parts.map(({ bare }) => bare).join(''),
  };
  return [...words.slice(0, place), { ...name, parts }, ...words.slice(place + 2)];
}

function fitsIn(words: readonly Word[], clients: Options['clients']): Iterable<Fit> {
  const fits = new Map<Named, readonly Said[]>();
  words.forEach((word, place) => {
    for (const name of namesLike(word, clients)) {
      const first = [{ name, word }];
      // "João 2" has a number in his name, "João, 2 cortes" has not.
      const isNumber = /^\d/.test(name);
      for (const named of peopleBy(name, clients)) {
        const before = fits.get(named);
        if (isNumber && before?.at(-1)?.word !== words[place - 1]) continue;
        if (!before) fits.set(named, first);
        else if (before.every((one) => one.name !== name)) fits.set(named, [...before, ...first]);
      }
    }
  });
  return fits;
}

const isWhole = ([named, said]: Fit): boolean => said.length === named.words.length;
const hasFirst = ([named, said]: Fit): boolean => said.some(({ name }) => name === named.words[0]);

/**
 * An everyday word, like the "Luz" of "Maria Luz", tells only beside another word of the name. So does a mistyped family
 * name: "tantos" is no Santos.
 */
const tells = (fit: Fit): boolean =>
  isWhole(fit) ||
  fit[1].some(
    ({ name, word }) =>
      GIVEN_NAMES.has(name) ||
      (!isRight(name) && (fit[1].length > 1 || hasFirst(fit) || !isMistyped({ name, word }))),
  );

const isMistyped = ({ name, word: { bare, typed } }: Said): boolean =>
  name !== bare && !soundAlike(name, typed) && !isJoined(name, bare);

/** A slip is one letter: "anabeatriz" are two words. */
const isJoined = (name: string, bare: string): boolean => bare.length > name.length + 1;

const isSurely = (fit: Fit): boolean =>
  hasFirst(fit) &&
  (fit[1].length > 1 || (isWhole(fit) && fit[0].words[0]!.length >= 4 && !fit[1].some(isMistyped)));

/** "Pedro Henrique" and "Pedro Lima" are not "João Pedro Almeida". */
function isAnother([named, said]: Fit, words: readonly Word[]): boolean {
  const [only, another] = said;
  if (another) return false;
  const place = words.indexOf(only!.word);
  return [words[place - 1]?.bare, words[place + 1]?.bare].some(
    (name = '') =>
      (GIVEN_NAMES.has(name) || FAMILY_NAMES.has(name)) &&
      !named.words.some((word) => soundAlike(word, name)),
  );
}

/** "Kelly Souza" is hardly Ana Clara Souza: only the family name fits. */
function unknownBefore(fit: Fit, words: readonly Word[]): Word | undefined {
  const [only, another] = fit[1];
  if (another || hasFirst(fit) || !FAMILY_NAMES.has(only!.name)) return undefined;
  const before = words[words.indexOf(only!.word) - 1];
  const isName =
    /^[a-z]{3,}$/.test(before?.bare ?? '') && !isRight(before!.bare) && !TITLES.has(before!.bare);
  return isName && !ASKS.test(before!.bare) ? before : undefined;
}

/** "Agendar Souza." */
const ASKS = new RegExp(`^(?:${order('book')}|receb|pag|ficha|client)`);

/** More of the name counts most, then the first name, then its spelling, then that nothing of it is missing. */
const rankOf = (fit: Fit): number =>
  8 * fit[1].length +
  (hasFirst(fit) ? 4 : 0) +
  (fit[1].every(({ name, word }) => name === word.bare) ? 2 : 0) +
  (isWhole(fit) ? 1 : 0);
