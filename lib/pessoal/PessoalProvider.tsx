import { createContext, useContext, useMemo, useState, type PropsWithChildren } from 'react';

import { rules } from './automacoes/stores';
import { pessoalOperations, type PessoalOperations } from './operations';
import type { FinSettings } from './records';
import { liveSettings } from './settings';
import { bills, cards, goals, settingsStore, txs } from './stores';

export interface Pessoal extends PessoalOperations {
  /** False until all was read from the device. Until then the settings are those of someone new. */
  ready: boolean;
  settings: FinSettings;
}

const Context = createContext<Pessoal | null>(null);

export function usePessoal(): Pessoal {
  const pessoal = useContext(Context);
  if (!pessoal) throw new Error('usePessoal needs a PessoalProvider above it');
  return pessoal;
}

/** What is done with personal finance, and its settings, for `usePessoal`. */
export function PessoalProvider({ children }: PropsWithChildren) {
  const settings = settingsStore.use();
  const stores = {
    txs: txs.use(),
    cards: cards.use(),
    bills: bills.use(),
    goals: goals.use(),
    rules: rules.use(),
    settings,
  };
  // Made once: what can be done with a store stays the same while its list changes.
  const [operations] = useState(() => pessoalOperations(stores));
  const ready = Object.values(stores).every((store) => store.ready);
  const { items } = settings;
  const pessoal = useMemo(
    () => ({ ready, settings: liveSettings(items), ...operations }),
    [ready, items, operations],
  );
  return <Context value={pessoal}>{children}</Context>;
}
