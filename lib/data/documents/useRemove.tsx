import type { Stamped } from '@/lib/data/records';
import { useToast } from '@/lib/toast/useToast';

import type { SyncedStore } from './syncedStore';

/** Removes a document of a list and says so in `told`, with the way back. */
export function useRemove<T extends Stamped>(list: SyncedStore<T>): (id: string, told: string) => void {
  const { remove, restore } = list.use();
  const { show } = useToast();
  return (id, told) => {
    const removed = remove(id);
    show(told, { undo: () => removed && restore(removed) });
  };
}
