import { groupBy } from '@/lib/data/groupBy';
import { kept } from '@/lib/data/kept';
import { CANON } from '@/lib/fala/words/concepts';
import { isRight } from '@/lib/fala/words/fixWord';
import { lev } from '@/lib/fala/words/lev';
import { STOP_WORDS } from '@/lib/fala/words/lists';
import { norm } from '@/lib/fala/words/norm';

/** A thing with a name, or the name alone. */
type Item = string | { name: string };

interface Named {
  item: Item;
  name: string;
  place: number;
}

interface Index {
  /** By the first word of the name, and by the one that people call it by. */
  begins: Map<string, Named[]>;
  called: Map<string, Named[]>;
}

/**
 * The item that a text speaks of: the one whose whole name is in it, the longest first; or else the one with the word
 * that it is called by, and most of its others: "sandália coral 36" is no "Sandália Lua · 35".
 */
export function findNamed<Given extends Item>(items: readonly Given[], text: string): Given | null {
  const index = indexOf(items);
  const words = [...new Set(norm(text).split(' '))];
  const whole = words.flatMap((word) => index.begins.get(word) ?? []).filter(isIn(norm(text)));
  const said = new Set(words.flatMap((word) => [word, otherNumber(word)]));
  const found =
    best(whole, (one) => -one.name.length) ??
    best(
      [...said].flatMap((word) => index.called.get(word) ?? []),
      ({ name }) => -name.split(' ').filter((word) => said.has(word) && !STOP_WORDS.has(word)).length,
    ) ??
    best(words.flatMap((word) => nearTo(items, word) ?? []));
  return (found?.item as Given | undefined) ?? null;
}

/** "Roupa" for "roupas", and the other way round. */
const otherNumber = (word: string): string => (word.endsWith('s') ? word.slice(0, -1) : `${word}s`);

const isIn =
  (text: string) =>
  ({ name }: Named): boolean =>
    ` ${text} `.includes(` ${name} `);

function best(found: Named[], rank = (_: Named) => 0): Named | undefined {
  return found.sort((a, b) => rank(a) - rank(b) || a.place - b.place)[0];
}

const indexOf = kept((items: readonly Item[]): Index => {
  const all = items.map((item, place) => ({
    item,
    place,
    name: norm(typeof item === 'string' ? item : item.name),
  }));
  const calledOf = ({ name }: Named) => name.split(' ').find(isTelling);
  return {
    begins: groupBy(
      all.filter(({ name }) => name),
      ({ name }) => name.split(' ')[0]!,
    ),
    called: groupBy(all.filter(calledOf), (one) => calledOf(one)!),
  };
});

/** The "luz" of "Conta de luz": every bill could be called "conta". */
export const isTelling = (word: string): boolean =>
  word.length >= 3 && !CANON.has(word) && !STOP_WORDS.has(word);

/** What a mistyped word stands for. */
const nearTo = kept((items: readonly Item[], word: string): Named | undefined => {
  if (word.length < 4 || isRight(word)) return undefined;
  const isNear = (name: string) =>
    name.length >= 5 && Math.abs(name.length - word.length) <= 1 && lev(name, word) <= 1;
  return best([...indexOf(items).called].filter(([name]) => isNear(name)).flatMap(([, same]) => same));
});
