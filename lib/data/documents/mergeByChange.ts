import { groupBy } from '@/lib/data/groupBy';

/** Something in a list of a record that can be taken back, and done again. */
export interface Changing {
  /** Rises each time that happens; absent before the first. */
  change?: number;
}

/** How often these have changed; -1 when there are none. */
export const changesIn = (items: readonly Changing[] = []): number =>
  Math.max(-1, ...items.map(({ change = 0 }) => change));

/**
 * Joins the lists that two devices have inside the same record: of what both know under a key, that which changed last.
 * What was taken back has to stay in its list as an empty item, or the other device would bring it back.
 */
export function mergeByChange<Item extends Changing>(
  earlier: readonly Item[],
  later: readonly Item[],
  keyOf: (item: Item) => string,
): Item[] {
  const [before, after] = [groupBy(earlier, keyOf), groupBy(later, keyOf)];
  const keys = [...new Set([...before.keys(), ...after.keys()])];
  return keys.flatMap((key) => {
    const [old, now] = [before.get(key), after.get(key)];
    return (changesIn(old) > changesIn(now) ? old : now) ?? [];
  });
}
