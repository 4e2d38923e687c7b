import type { ComponentProps } from 'react';

import { useArriving } from '@/lib/data/sync/syncState';

import { T } from './T';

/** What a panel says in place of its rows when it has none; on a new phone, once its records have arrived. */
export function Nothing({ children, ...look }: ComponentProps<typeof T>) {
  const arriving = useArriving();
  return (
    <T tone="muted" {...look}>
      {arriving ? ' ' : children}
    </T>
  );
}
