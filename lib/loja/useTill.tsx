import { useCallback, useMemo } from 'react';

import { useKept } from '@/lib/data/useKept';

import { addItem } from './cartLines';
import type { SaleItem } from './records';
import { readTill, tillEntries, type Cart, type Till } from './till';

export interface Counter {
  till: Till;
  cart: Cart;
  change(next: (till: Till) => Till): void;
  /** Changes the cart as it is by then. */
  set(fields: Partial<Cart>): void;
  add(item: Omit<SaleItem, 'qty'>): void;
}

/** The counter of this device: its cart and its parked tabs. */
export function useTill(): Counter {
  const [till, change] = useKept(readTill, tillEntries);
  const set = useCallback(
    (fields: Partial<Cart>) => change((now) => ({ ...now, cart: { ...now.cart, ...fields } })),
    [change],
  );
  const add = useCallback(
    (item: Omit<SaleItem, 'qty'>) =>
      change((now) => ({ ...now, cart: { ...now.cart, items: addItem(now.cart.items, item) } })),
    [change],
  );
  return useMemo(() => ({ till, cart: till.cart, change, set, add }), [till, change, set, add]);
}
