import { uid } from './ids';

/** Spreads the bits of a letter over the whole hash. */
const MULTIPLIER = 0x9e3779b1;

/**
 * The id of a record that every device makes by itself out of others. From the same text comes the same id, so that two
 * devices write one record and not two. It has the form of `uid`, but is neither random nor secret.
 */
export function stableUuid(text: string): string {
  const [a, b, c, d] = hashes(text).map((hash) => (hash >>> 0).toString(16).padStart(8, '0')) as Four<string>;
  return `${a}-${b.slice(0, 4)}-4${b.slice(5)}-a${c.slice(1, 4)}-${c.slice(4)}${d}`;
}

export type NewId = (text: string, first?: string) => string;

/**
 * Makes the ids of several records that stand beside those `there`. The same text gives the same id on every device, but
 * never one that is taken: who imports or pays a thing once more on purpose gets a second record, not the first anew.
 * `first` is the text's own id, for who has it already.
 */
export function stableIds(...there: readonly (readonly { id: string }[])[]): NewId {
  const taken = new Set(there.flatMap((records) => records.map(({ id }) => id)));
  return (text, first = stableUuid(text)) => {
    let id = first;
    for (let place = 2; taken.has(id); place += 1) id = stableUuid(`${text}|${place}`);
    taken.add(id);
    return id;
  };
}

/**
 * Makes the ids of new records that two phones may enter without knowing of each other: the same text is one record then.
 * One that is known here, deleted ones too, is another record with the same text, and gets a random id, as does one
 * without a text.
 */
export function sharedIds(isKnown: (id: string) => boolean): (text?: string | null) => string {
  const given = new Set<string>();
  return (text) => {
    const id = text ? stableUuid(text) : uid();
    if (given.has(id) || isKnown(id)) return uid();
    given.add(id);
    return id;
  };
}

type Four<Value> = [Value, Value, Value, Value];

/** All phones have to agree on them for ever. One pass makes all four: a year of bank movements has thousands of texts. */
function hashes(text: string): Four<number> {
  let [a, b, c, d] = [1, 2, 3, 4];
  for (let place = 0; place < text.length; place += 1) {
    const letter = text.charCodeAt(place);
    a = Math.imul(a ^ letter, MULTIPLIER);
    b = Math.imul(b ^ letter, MULTIPLIER);
    c = Math.imul(c ^ letter, MULTIPLIER);
    d = Math.imul(d ^ letter, MULTIPLIER);
  }
  return [a, b, c, d];
}
