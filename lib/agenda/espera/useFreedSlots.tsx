import { useNow } from '@/lib/format/useNow';

import { useShop } from '../useShop';

import { freedSlots, type FreedSlot } from './matches';
import { useWaitlist } from './stores';

/** Times that were given back, each with whom it suits. */
export function useFreedSlots(): FreedSlot[] {
  const { items } = useWaitlist();
  return freedSlots(useShop(), items, useNow());
}
