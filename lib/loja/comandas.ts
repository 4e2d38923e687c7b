import type { Stamped } from '@/lib/data/records';

import { cartTotals } from './cart';
import type { SaleItem } from './records';

/** A cart set aside under a name: a table, or someone who goes on consuming. Only this device knows it. */
export interface Comanda extends Stamped {
  label: string;
  clientId: string | null;
  memberId: string | null;
  /** As typed. */
  discount: string;
  items: SaleItem[];
}

/** Puts a tab first in the list. One that was there already keeps the time when it was made. */
export function parkComanda(
  list: Comanda[],
  tab: Omit<Comanda, keyof Stamped> & Pick<Comanda, 'id'> & Partial<Stamped>,
  at = Date.now(),
): Comanda[] {
  const { comanda, rest } = takeComanda(list, tab.id);
  return [{ ...tab, createdAt: comanda?.createdAt ?? tab.createdAt ?? at, updatedAt: at }, ...rest];
}

export const takeComanda = (list: Comanda[], id: string | null) => ({
  comanda: list.find((tab) => tab.id === id),
  rest: list.filter((tab) => tab.id !== id),
});

/** In reais, before the discount. */
export const comandaTotal = ({ items }: Pick<Comanda, 'items'>): number => cartTotals(items).subtotal;
