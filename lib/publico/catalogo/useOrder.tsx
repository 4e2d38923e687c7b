import { useCallback, useState } from 'react';

import { brl } from '@/lib/format/money';
import { openOutside } from '@/native/links';

import type { PublicCatalog } from '../answers';

import { cartLines, cartTotal, setQty, type CatalogCart } from './cart';
import { orderText, waOrderLink, type Order } from './order';

/** What the client types. */
export type OrderForm = Pick<Order, 'name' | 'mode' | 'address' | 'note'>;

/** An order in the making. Nothing of it is kept: it leaves as a message of the client's own. */
export function useOrder(catalog: PublicCatalog | null) {
  const [cart, setCart] = useState<CatalogCart>({});
  const [form, setForm] = useState<OrderForm>({ name: '', mode: 'retirar', address: '', note: '' });
  const lines = cartLines(cart, catalog?.products ?? []);

  return {
    cart,
    form,
    count: lines.reduce((count, { qty }) => count + qty, 0),
    total: cartTotal(lines),
    /** One more, or one less. */
    step: useCallback(
      (id: string, by: 1 | -1) => setCart((before) => setQty(before, id, (before[id] ?? 0) + by)),
      [],
    ),
    /** The first one, unless it is there. */
    take: useCallback((id: string) => setCart((before) => (before[id] ? before : setQty(before, id, 1))), []),
    change: (part: Partial<OrderForm>) => setForm((before) => ({ ...before, ...part })),
    send() {
      if (!catalog?.whatsapp || lines.length === 0) return;
      const text = orderText({ shop: catalog.shop, lines, brl, ...form });
      void openOutside(waOrderLink(catalog.whatsapp, text));
    },
  };
}

export type OrderInMaking = ReturnType<typeof useOrder>;
