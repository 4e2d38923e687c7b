/*
 * Waits for the screen to gain focus, then files a pending order as a new tab and takes that tab
 * up as the cart in the same change of the till.
 */
import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';

import { uid } from '@/lib/data/ids';
import { takePendingOrder } from '@/lib/home/pending';
import { parkComanda } from '@/lib/loja/comandas';
import { parked, takenUp } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';

/** Takes an order that was shared into the cart. What lies there waits among the tabs. */
export function useHandedOrder({ change }: Pick<Counter, 'change'>): void {
  const isFocused = useIsFocused();
  useEffect(() => {
    const order = isFocused ? takePendingOrder() : null;
    if (!order) return;
    const id = uid();
    change((till) => {
      // Only a cart that has items and no tab of its own is parked first; an empty one, or one
      // that came from a tab, goes on as it is.
      const kept = till.cart.items.length > 0 && !till.cart.comandaId ? parked(till) : till;
      const tab = { ...order, id, memberId: null, discount: '' };
      return takenUp({ ...kept, comandas: parkComanda(kept.comandas, tab) }, id);
    });
  }, [isFocused, change]);
}
