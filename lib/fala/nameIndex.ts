import { kept } from '@/lib/data/kept';
import type { Client } from '@/lib/data/records';
import { fold } from '@/lib/format/search';

import type { Word } from './sentence';
import { soundOf } from './sound';
import { isRight } from './words/fixWord';
import { lev } from './words/lev';
import { STOP_WORDS } from './words/lists';
import { GIVEN_NAMES, TITLES } from './words/names';

export interface Named {
  client: Client;
  /** Of the name, bare, without titles and "da". */
  words: readonly string[];
}

interface Index {
  people: Map<string, Named[]>;
  /** Words of names by their sound. */
  sounds: Map<string, string[]>;
  /** The first two words of a name, by the sound of both together: "anabeatriz". */
  joined: Map<string, string[]>;
}

type Clients = readonly Client[];

export const peopleBy = (name: string, clients: Clients): readonly Named[] =>
  indexOf(clients).people.get(name) ?? [];

/** The words of clients' names that a word may stand for: itself, or what sounds like it, or is one slip away. */
export const namesLike = ({ bare, typed }: Word, clients: Clients): readonly string[] =>
  like(clients, bare, typed);

/** A sentence is read anew at each letter. */
const like = kept((clients: Clients, bare: string, typed: string): readonly string[] => {
  const index = indexOf(clients);
  return index.people.has(bare) ? [bare] : (sounding(bare, typed, index) ?? nearTo(bare, index));
});

/** "Tay ná": one name, heard as two words that are none. */
export const isSplitName = ({ bare: start }: Word, { bare: end }: Word, clients: Clients): boolean =>
  /^[a-z]{2,}$/.test(start) && /^[a-z]{2,5}$/.test(end) && !isRight(start) && split(clients, start, end);

const split = kept((clients: Clients, start: string, end: string): boolean => {
  const { people, sounds } = indexOf(clients);
  return !people.has(start) && !people.has(end) && sounds.has(soundOf(`${start} ${end}`));
});

function sounding(bare: string, typed: string, { sounds, joined }: Index): string[] | undefined {
  if (bare.length < 4 || isRight(bare)) return undefined;
  const sound = soundOf(typed);
  return sounds.get(sound) ?? joined.get(sound);
}

/** "Paulo" is no slip for Paula: somebody else has that name. */
function nearTo(word: string, { people }: Index): string[] {
  if (word.length < 5 || isRight(word) || GIVEN_NAMES.has(word) || /\d/.test(word)) return [];
  return [...people.keys()].filter(
    (name) => name.length >= 5 && Math.abs(name.length - word.length) <= 1 && lev(name, word) <= 1,
  );
}

const indexOf = kept((clients: Clients): Index => {
  const index: Index = { people: new Map(), sounds: new Map(), joined: new Map() };
  for (const client of clients) {
    const name = fold(client.name);
    const all: string[] = name.match(/[a-z]+|\d+/g) ?? [];
    const telling = all.filter((word, place) => isTelling(word) && all.indexOf(word) === place);
    const named = { client, words: telling.length > 0 ? telling : all };
    const [first, second] = named.words;
    if (second) index.joined.set(soundOf(first! + second), [first!, second]);
    for (const word of named.words) {
      const same = index.people.get(word);
      if (same) same.push(named);
      else {
        index.people.set(word, [named]);
        if (/^\d/.test(word)) continue;
        const typed = client.name.normalize('NFC').slice(name.indexOf(word)).slice(0, word.length);
        push(index.sounds, soundOf(typed), word);
      }
    }
  }
  return index;
});

const isTelling = (word: string): boolean => !TITLES.has(word) && !STOP_WORDS.has(word);

function push<Key, Item>(lists: Map<Key, Item[]>, key: Key, item: Item): void {
  const list = lists.get(key);
  if (list) list.push(item);
  else lists.set(key, [item]);
}
