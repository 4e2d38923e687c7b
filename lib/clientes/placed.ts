/** The list with the item at this place one further up; the first stays where it is. */
export function movedUp<Item>(items: readonly Item[], place: number): Item[] {
  const moved = [...items];
  if (place > 0) moved.splice(place - 1, 2, items[place]!, items[place - 1]!);
  return moved;
}

/** The list with something put back where it was. */
export const putBack = <Item>(items: readonly Item[], place: number, item: Item): Item[] => [
  ...items.slice(0, place),
  item,
  ...items.slice(place),
];
