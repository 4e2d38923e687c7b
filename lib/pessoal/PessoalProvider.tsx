import { createContext, useContext, useMemo, type PropsWithChildren } from 'react';

import type { FinSettings } from './records';
import { liveSettings } from './settings';
import { accounts, bills, budgets, cards, goals, settingsStore, txs } from './stores';

export interface Pessoal {
  /** False until the settings were read from the device. Until then they are those of someone new. */
  ready: boolean;
  settings: FinSettings;
}

/** Holds the records of personal finance, for the hooks of `./stores` and `usePessoal`. */
export function PessoalProvider({ children }: PropsWithChildren) {
  return [accounts, cards, txs, bills, budgets, goals, settingsStore].reduceRight(
    (inside, { Provider }) => <Provider>{inside}</Provider>,
    <Household>{children}</Household>,
  );
}

const Context = createContext<Pessoal | null>(null);

export function usePessoal(): Pessoal {
  const pessoal = useContext(Context);
  if (!pessoal) throw new Error('usePessoal needs a PessoalProvider above it');
  return pessoal;
}

function Household({ children }: PropsWithChildren) {
  const { ready, items } = settingsStore.use();
  const pessoal = useMemo(() => ({ ready, settings: liveSettings(items) }), [ready, items]);
  return <Context value={pessoal}>{children}</Context>;
}
