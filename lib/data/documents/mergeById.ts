/**
 * Joins the lists that two devices have inside the same record, so that what either of them added stays. Of an item
 * that both have, the later one stands.
 */
export function mergeById<Item extends { id: string }>(earlier: Item[], later: Item[]): Item[] {
  return [...new Map([...earlier, ...later].map((item) => [item.id, item])).values()];
}
