import { createContext, useContext, useMemo, type PropsWithChildren } from 'react';

import { openSession } from './cash';
import { lojaOperations, type LojaOperations } from './operations';
import type { CashSession } from './records';
import { stockMap } from './stock';
import { cash, moves, products, sales } from './stores';

export interface Loja extends LojaOperations {
  /** False until the shop was read from the device. Until then it looks empty, and the operations fail. */
  ready: boolean;
  /** How much there is of each product, by its id. One that never moved is not in it and has 0. */
  stock: Map<string, number>;
  openSession: CashSession | undefined;
}

const Context = createContext<Loja | null>(null);

export function useLoja(): Loja {
  const loja = useContext(Context);
  if (!loja) throw new Error('useLoja needs a LojaProvider above it');
  return loja;
}

/** What is done in the shop, and what follows from its records for all its screens. */
export function LojaProvider({ children }: PropsWithChildren) {
  const [goods, changes, sold, drawer] = [products.use(), moves.use(), sales.use(), cash.use()];
  const stock = useMemo(() => stockMap(changes.items), [changes.items]);
  const loja = useMemo(
    () => ({
      ...lojaOperations({ products: goods, moves: changes, sales: sold, cash: drawer }),
      ready: [goods, changes, sold, drawer].every((store) => store.ready),
      stock,
      openSession: openSession(drawer.items),
    }),
    [goods, changes, sold, drawer, stock],
  );
  return <Context value={loja}>{children}</Context>;
}
