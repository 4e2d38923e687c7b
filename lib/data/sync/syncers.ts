import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';

/** Brings one kind of data and the backend together; gives the number of changes applied here, fails by throwing. */
export type Syncer = (client: SupabaseClient, userId: string) => Promise<number>;

export interface Syncers {
  /** A name already present gets the new syncer in its old place. Gives the function that removes the name. */
  registerSyncer(name: string, syncer: Syncer): () => void;
  /** Runs those registered now. One that fails stops no other; the first failure is thrown when all have ended. */
  runSyncers(client: SupabaseClient, userId: string): Promise<number>;
}

const WORKERS = 6;

export function createSyncers(): Syncers {
  const registry = new Map<string, Syncer>();
  return {
    registerSyncer(name, syncer) {
      registry.set(name, syncer);
      return () => void registry.delete(name);
    },
    async runSyncers(client, userId) {
      const waiting = [...registry.values()];
      const failures: unknown[] = [];
      let changes = 0;
      const work = async () => {
        for (let syncer = waiting.shift(); syncer; syncer = waiting.shift()) {
          try {
            const count = await syncer(client, userId);
            changes += count;
          } catch (error) {
            failures.push(error);
          }
        }
      };
      await Promise.all(Array.from({ length: WORKERS }, work));
      if (failures.length > 0) throw failures[0];
      return changes;
    },
  };
}

/** The syncers of the app: each provider registers its own while it is mounted. */
export const appSyncers = createSyncers();
export const { registerSyncer, runSyncers } = appSyncers;

let requester: (() => void) | null = null;

/** Installs what `requestSync` calls; null takes it out. */
export function setSyncRequester(request: (() => void) | null): void {
  requester = request;
}

/** Asks for a sync soon: to be called after every change that the backend should know. */
export const requestSync = (): void => requester?.();

const OVERLAP = 15 * 60_000;
const FULL_PULL_EVERY = 12 * 3_600_000;

/**
 * From which server stamp the next pull of a kind reads. It goes back a little, because rows written at the same
 * time appear out of order, and all the way once in twelve hours.
 */
export async function pullFrom(account: Account, kind: string, lastPull: number): Promise<number> {
  if (lastPull === 0) return 0;
  const key = `xs_full_${kind}`;
  const now = account.clock();
  if (now - Number(account.keys.get(key) ?? 0) > FULL_PULL_EVERY) {
    await account.keys.set(key, String(now));
    return 0;
  }
  return Math.max(0, lastPull - OVERLAP);
}

/** Whether the backend holds at least one client of this account. */
export async function accountHasData(client: SupabaseClient, userId: string): Promise<boolean> {
  const { count, error } = await client
    .from('clients')
    .select('id', { count: 'exact', head: true })
    .eq('user_id', userId)
    .eq('deleted', false);
  if (error) throw error;
  return (count ?? 0) > 0;
}
