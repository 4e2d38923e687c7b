/** Spreads the bits of a letter over the whole hash. */
const MULTIPLIER = 0x9e3779b1;

/**
 * The id of a record that every device makes by itself out of others. From the same text comes the same id, so that two
 * devices write one record and not two. It has the form of `uid`, but is neither random nor secret.
 */
export const stableUuid = (text: string): string =>
  [1, 2, 3, 4]
    .map((seed) => hash(text, seed).toString(16).padStart(8, '0'))
    .join('')
    .replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12})$/, '$1-$2-4$3-a$4-$5');

/**
 * Makes the ids of several records that stand beside those `there`. The same text gives the same id on every device, but
 * never one that is taken: who imports or pays a thing once more on purpose gets a second record, not the first anew.
 */
export function stableIds(...there: readonly (readonly { id: string }[])[]): (text: string) => string {
  const taken = new Set(there.flatMap((records) => records.map(({ id }) => id)));
  return (text) => {
    let id = stableUuid(text);
    for (let place = 2; taken.has(id); place += 1) id = stableUuid(`${text}|${place}`);
    taken.add(id);
    return id;
  };
}

/** All phones have to agree on it for ever. */
function hash(text: string, seed: number): number {
  let value = seed;
  for (let place = 0; place < text.length; place += 1) {
    value = Math.imul(value ^ text.charCodeAt(place), MULTIPLIER);
  }
  return value >>> 0;
}
