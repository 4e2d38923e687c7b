import { groupBy } from '@/lib/data/groupBy';
import { CANON } from '@/lib/fala/words/concepts';
import { isRight } from '@/lib/fala/words/fixWord';
import { lev } from '@/lib/fala/words/lev';
import { STOP_WORDS } from '@/lib/fala/words/lists';
import { norm } from '@/lib/fala/words/norm';

interface Named<Item> {
  item: Item;
  name: string;
  place: number;
}

interface Index<Item> {
  /** By the first word of the name, and by the one that people call it by. */
  begins: Map<string, Named<Item>[]>;
  called: Map<string, Named<Item>[]>;
  /** What mistyped words were taken for. */
  near: Map<string, Named<Item> | null>;
}

const known = new WeakMap<readonly unknown[], Index<unknown>>();

/**
 * The item that a text speaks of: the one whose whole name is in it, the longest first; or else the one with the word
 * that it is called by, and most of its others: "sandália coral 36" is no "Sandália Lua · 35". A list never changes, so its
 * names are read once, always by the same `nameOf`.
 */
export function findNamed<Item>(
  items: readonly Item[],
  nameOf: (item: Item) => string,
  text: string,
): Item | null {
  const index = (known.get(items) ?? indexOf(items, nameOf)) as Index<Item>;
  known.set(items, index);
  const words = [...new Set(norm(text).split(' '))];
  const whole = words.flatMap((word) => index.begins.get(word) ?? []).filter(isIn(norm(text)));
  const said = new Set(words.flatMap((word) => [word, otherNumber(word)]));
  const found =
    best(whole, (one) => -one.name.length) ??
    best(
      [...said].flatMap((word) => index.called.get(word) ?? []),
      ({ name }) => -name.split(' ').filter((word) => said.has(word) && !STOP_WORDS.has(word)).length,
    ) ??
    best(words.flatMap((word) => nearTo(word, index) ?? []));
  return found?.item ?? null;
}

/** "Roupa" for "roupas", and the other way round. */
const otherNumber = (word: string): string => (word.endsWith('s') ? word.slice(0, -1) : `${word}s`);

const isIn =
  (text: string) =>
  ({ name }: Named<unknown>): boolean =>
    ` ${text} `.includes(` ${name} `);

function best<Item>(found: Named<Item>[], rank = (_: Named<Item>) => 0): Named<Item> | undefined {
  return found.sort((a, b) => rank(a) - rank(b) || a.place - b.place)[0];
}

function indexOf<Item>(items: readonly Item[], nameOf: (item: Item) => string): Index<Item> {
  const all = items.map((item, place) => ({ item, place, name: norm(nameOf(item)) }));
  const calledOf = ({ name }: Named<Item>) => name.split(' ').find(isTelling);
  return {
    begins: groupBy(
      all.filter(({ name }) => name),
      ({ name }) => name.split(' ')[0]!,
    ),
    called: groupBy(all.filter(calledOf), (one) => calledOf(one)!),
    near: new Map(),
  };
}

/** The "luz" of "Conta de luz": every bill could be called "conta". */
export const isTelling = (word: string): boolean =>
  word.length >= 3 && !CANON.has(word) && !STOP_WORDS.has(word);

function nearTo<Item>(word: string, { called, near }: Index<Item>): Named<Item> | null {
  if (word.length < 4 || isRight(word)) return null;
  const seen = near.get(word);
  if (seen !== undefined) return seen;
  const isNear = (name: string) =>
    name.length >= 5 && Math.abs(name.length - word.length) <= 1 && lev(name, word) <= 1;
  const found = best([...called].filter(([name]) => isNear(name)).flatMap(([, same]) => same)) ?? null;
  near.set(word, found);
  return found;
}
