/*
 * Offers the operations of personal finance and its settings to the components below through one
 * context. The lists come from the stores, which must be provided further up. From entries, costs
 * and bills it works out whether the DAS applies, and this in turn shapes the settings that are
 * handed out.
 */
import { createContext, useContext, useMemo, type PropsWithChildren } from 'react';

import { useLists, useStores } from '@/lib/data/stores';
import { useRecords } from '@/lib/data/useRecords';
import { withCosts } from '@/lib/negocio/dinheiro/spentOf';

import { pessoalOperations, type PessoalOperations } from './operations';
import type { FinSettings } from './records';
import { liveSettings, paysDas } from './settings';

export interface Pessoal extends PessoalOperations {
  /** False until all was read from the device. Until then the settings are those of someone new. */
  ready: boolean;
  settings: FinSettings;
}

const Context = createContext<Pessoal | null>(null);

/**
 * Throws instead of giving defaults, so a missing provider shows at the first render and not as
 * changes that go nowhere.
 */
export function usePessoal(): Pessoal {
  const pessoal = useContext(Context);
  if (!pessoal) throw new Error('usePessoal needs a PessoalProvider above it');
  return pessoal;
}

/** What is done with personal finance, and its settings, for `usePessoal`. */
export function PessoalProvider({ children }: PropsWithChildren) {
  const stores = useStores();
  const records = useRecords();
  const lists = useLists('txs', 'expenses', 'cards', 'bills', 'goals', 'rules', 'settings');
  const { ready, settings } = lists;
  // The context value below depends on this outcome and not on the lists, so an entry that leaves
  // it the same is no reason to hand out a new value.
  const isMei = useMemo(() => paysDas(withCosts(lists), lists.bills), [lists]);
  const operations = useMemo(() => pessoalOperations(stores, records), [stores, records]);
  const pessoal = useMemo(
    () => ({ ...operations, ready, settings: liveSettings(settings, isMei) }),
    [operations, ready, settings, isMei],
  );
  return <Context value={pessoal}>{children}</Context>;
}
