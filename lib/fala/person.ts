import type { Client } from '@/lib/data/records';

import { namesLike, peopleBy, type Named } from './nameIndex';
import type { Found, Word } from './sentence';
import { soundOf } from './sound';
import { isRight } from './words/fixWord';
import { FAMILY_NAMES, GIVEN_NAMES, TITLES } from './words/names';

interface Options {
  clients: readonly Client[];
  /** For a line of a bank, where strangers stand too: a first name alone is not enough. */
  sure?: boolean;
}

/** A client with the words of the name that were said. */
interface Fit {
  named: Named;
  said: Map<string, Word>;
}

/** Whom a sentence names. Several when it fits them equally well: then one has to ask. */
export function personIn(
  words: readonly Word[],
  { clients, sure = false }: Options,
): Found<readonly Client[]> | undefined {
  const isMeant = sure ? isSurely : (fit: Fit) => tells(fit) && !isAnother(fit, words);
  const fits = fitsIn(words, clients).filter(isMeant);
  const most = Math.max(...fits.map(rankOf));
  const best = fits.filter((fit) => rankOf(fit) === most);
  if (!best[0]) return undefined;
  const said = [...best[0].said.values()];
  const isTitle = (word: Word, place: number) => TITLES.has(word.bare) && said.includes(words[place + 1]!);
  return { value: best.map(({ named }) => named.client), used: [...said, ...words.filter(isTitle)] };
}

function fitsIn(words: readonly Word[], clients: Options['clients']): Fit[] {
  const fits = new Map<Named, Fit>();
  words.forEach((word, place) => {
    for (const name of namesLike(word.bare, clients)) {
      for (const named of peopleBy(name, clients)) {
        const fit = fits.get(named) ?? { named, said: new Map<string, Word>() };
        // "João 2" has a number in his name, "João, 2 cortes" has not.
        if (/^\d/.test(name) && ![...fit.said.values()].includes(words[place - 1]!)) continue;
        fit.said.set(name, word);
        fits.set(named, fit);
      }
    }
  });
  return [...fits.values()];
}

const isWhole = ({ named, said }: Fit): boolean => said.size === named.words.length;
const hasFirst = ({ named, said }: Fit): boolean => said.has(named.words[0]!);

/** An everyday word, like the "Luz" of "Maria Luz", tells only beside another word of the name. */
const tells = (fit: Fit): boolean =>
  isWhole(fit) || [...fit.said.keys()].some((name) => GIVEN_NAMES.has(name) || !isRight(name));

const isSurely = (fit: Fit): boolean =>
  hasFirst(fit) && (fit.said.size > 1 || (isWhole(fit) && fit.named.words[0]!.length >= 4));

/** "Pedro Henrique" and "Pedro Lima" are not "João Pedro Almeida". */
function isAnother({ named, said }: Fit, words: readonly Word[]): boolean {
  const [word] = said.values();
  const place = words.indexOf(word!);
  const beside = [words[place - 1], words[place + 1]].map((neighbour) => neighbour?.bare ?? '');
  const sounds = named.words.map(soundOf);
  return (
    said.size === 1 &&
    beside.some(
      (name) => (GIVEN_NAMES.has(name) || FAMILY_NAMES.has(name)) && !sounds.includes(soundOf(name)),
    )
  );
}

/** More of the name counts most, then the first name, then its spelling, then that nothing of it is missing. */
const rankOf = (fit: Fit): number =>
  8 * fit.said.size +
  (hasFirst(fit) ? 4 : 0) +
  ([...fit.said].every(([name, word]) => name === word.bare) ? 2 : 0) +
  (isWhole(fit) ? 1 : 0);
