/*
 * Asks the backend for two sets of figures about the last `days` days, at the start and whenever
 * `days` changes. They go into separate states, so neither waits for the other, and the old
 * figures stay until new ones arrive.
 */
import { useEffect, useState } from 'react';

import { backend } from '@/lib/data/sync/backend';

import { missingMigration, type ActivationGroup, type BootTimeRow } from './activation';

type State = { status: 'loading' | 'missing' | 'error' } | { status: 'ok'; groups: ActivationGroup[] };

/** How many of the last days' sign-ups stayed, and how long the app takes to open; each answers by itself. */
export function useActivation(days: number): { state: State; times: BootTimeRow[] } {
  const [state, setState] = useState<State>({ status: 'loading' });
  const [times, setTimes] = useState<BootTimeRow[]>([]);

  useEffect(() => {
    askGroups(days).then(setState, () => setState({ status: 'error' }));
    // A rejected request leaves the times as they are; an answer without data empties them
    // instead.
    askTimes(days).then(setTimes, () => undefined);
  }, [days]);
  return { state, times };
}

async function askGroups(days: number): Promise<State> {
  const { data, error } = await backend.rpc('admin_activation', { p_days: days });
  if (error) return { status: missingMigration(`${error.code} ${error.message}`) ? 'missing' : 'error' };
  const { groups = [] } = data as { groups?: unknown };
  return { status: 'ok', groups: groups as ActivationGroup[] };
}

async function askTimes(days: number): Promise<BootTimeRow[]> {
  // At most 90 days: for 180, the groups cover 180 and the times 90.
  const { data } = await backend.rpc('admin_boot_times', { p_days: Math.min(days, 90) });
  return (data ?? []) as unknown as BootTimeRow[];
}
