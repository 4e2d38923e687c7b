/*
 * Gives a component the notice settings and a way to change some of them, both on top of
 * DEFAULT_AUTO.
 */
import { useMemo } from 'react';

import { liveOf, saveLive } from '@/lib/data/documents/single';
import type { Content } from '@/lib/data/records';

import type { AutomationSettings } from './records';
import { DEFAULT_AUTO } from './settings';
import { autoSettings } from './stores';

interface Automation {
  /** Which notices the person wants. */
  settings: AutomationSettings;
  /** Changes some of them. */
  save(fields: Partial<Content<AutomationSettings>>): void;
}

export function useAutomation(): Automation {
  const store = autoSettings.use();
  // The result stays the same object until the store's value changes, so effects and memos can
  // depend on it.
  return useMemo(
    () => ({
      settings: liveOf(store.items, DEFAULT_AUTO),
      save: (fields) => saveLive(store, DEFAULT_AUTO, fields),
    }),
    [store],
  );
}
