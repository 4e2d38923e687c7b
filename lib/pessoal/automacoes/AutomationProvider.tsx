/*
 * Provides the stores for automation rules and notice settings, and hands the settings on through
 * a context together with a way to change them. Components below read them with useAutomation,
 * which throws where the provider is missing.
 */
import { createContext, useContext, useMemo, type PropsWithChildren } from 'react';

import type { Content } from '@/lib/data/documents/documentOperations';
import { liveOf, saveLive } from '@/lib/data/documents/single';

import type { AutomationSettings } from './records';
import { DEFAULT_AUTO } from './settings';
import { autoSettings, rules } from './stores';

export interface Automation {
  /** Which notices the person wants. */
  settings: AutomationSettings;
  /** Changes some of them. */
  save(fields: Partial<Content<AutomationSettings>>): void;
}

/** Holds the rules for new entries, and which notices the person wants. */
export function AutomationProvider({ children }: PropsWithChildren) {
  return (
    <autoSettings.Provider>
      <rules.Provider>
        <Wishes>{children}</Wishes>
      </rules.Provider>
    </autoSettings.Provider>
  );
}

const Context = createContext<Automation | null>(null);

export function useAutomation(): Automation {
  const automation = useContext(Context);
  if (!automation) throw new Error('useAutomation needs an AutomationProvider above it');
  return automation;
}

/**
 * A component of its own because it uses the settings store, which can be reached only from below
 * the provider that AutomationProvider renders.
 */
function Wishes({ children }: PropsWithChildren) {
  const store = autoSettings.use();
  const automation = useMemo<Automation>(
    () => ({
      settings: liveOf(store.items, DEFAULT_AUTO),
      // Takes only the fields that change. The defaults go along here as they do in reading, so
      // both start from the same settings when nothing is stored yet.
      save: (fields) => saveLive(store, DEFAULT_AUTO, fields),
    }),
    [store],
  );
  return <Context value={automation}>{children}</Context>;
}
