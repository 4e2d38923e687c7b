import { createContext, useContext, useMemo, type PropsWithChildren } from 'react';

import { useLists, useStores } from '@/lib/data/stores';

import { openSession } from './cash';
import { lojaOperations, type LojaOperations } from './operations';
import type { CashSession } from './records';
import { stockMap } from './stock';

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
  const stores = useStores();
  const { ready, moves, cash } = useLists('products', 'moves', 'sales', 'cash');
  const operations = useMemo(() => lojaOperations(stores), [stores]);
  const stock = useMemo(() => stockMap(moves), [moves]);
  const session = openSession(cash);
  const loja = useMemo(
    () => ({ ...operations, ready, stock, openSession: session }),
    [operations, ready, stock, session],
  );
  return <Context value={loja}>{children}</Context>;
}
