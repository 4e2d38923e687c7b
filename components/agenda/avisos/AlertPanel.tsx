/*
 * Renders a titled, paged list in which the caller's row function turns each item into the props
 * of a list row.
 */
import type { ComponentProps } from 'react';

import { ListItem, Panel, ShowMore, usePaged } from '@/components/ui';

type Props<Item> = {
  title: string;
  items: readonly Item[];
  row: (item: Item) => Omit<ComponentProps<typeof ListItem>, 'last'> & { id: string };
};

const PAGE = 10;

/** Alerts of one kind; nothing without any. */
export function AlertPanel<Item>({ title, items, row }: Props<Item>) {
  const { shown, rest } = usePaged(items, PAGE);
  if (items.length === 0) return null;
  return (
    <Panel title={title}>
      {shown.map((item, place) => {
        // The id becomes the React key and is kept out of the props that are spread.
        const { id, ...texts } = row(item);
        return <ListItem key={id} {...texts} wrap last={place === shown.length - 1} />;
      })}
      <ShowMore {...rest} />
    </Panel>
  );
}
