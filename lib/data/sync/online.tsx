import { useSyncExternalStore } from 'react';

import { createListeners } from '@/lib/data/listeners';
import { settings } from '@/native/settings';

import { renewAgain } from './backend';
import { requestSync } from './syncers';

/** Can the backend be reached? One flag for the whole app, told by every sync and, while offline, by a probe. */
let online = true;
let probe: ReturnType<typeof setInterval> | null = null;
const { listen, tell } = createListeners();

const PROBE_EVERY = 20_000;

export const isOnline = (): boolean => online;

export const useOnline = (): boolean => useSyncExternalStore(listen, isOnline, isOnline);

/** Takes the result of a sync run. A refusal by a server that answers does not make the app look offline. */
export function setNetFromSync(result: { ok: boolean; skipped?: boolean; offline?: boolean }): void {
  if (result.ok && !result.skipped) setOnline(true);
  else if (result.offline) setOnline(false);
}

function setOnline(next: boolean): void {
  if (next === online) return;
  online = next;
  if (probe) clearInterval(probe);
  probe = online ? null : setInterval(() => void askBackend(), PROBE_EVERY);
  tell();
}

/** Any answer, whatever its status, means that the backend is there. */
async function askBackend(): Promise<void> {
  try {
    await fetch(`${settings.backend}/auth/v1/health`, { headers: { apikey: settings.key } });
    if (online) return;
    renewAgain();
    setOnline(true);
    // The live channel may have noticed nothing.
    requestSync();
  } catch {
    // The next tick asks again.
  }
}
