import type { SupabaseClient } from '@supabase/supabase-js';

import { NOTHING, type Followed, type News } from './news';

/**
 * Brings one kind of data and the backend together; gives the number of changes applied here, fails by throwing. `news`
 * tells what there is in the table that it follows.
 */
export type Syncer = (client: SupabaseClient, userId: string, news: News) => Promise<number>;

export interface Syncers {
  /**
   * A name already present gets the new syncer in its old place. Who names a table is told in each run whether it has
   * news, without a request. Gives the function that removes the name.
   */
  registerSyncer(name: string, syncer: Syncer, followed?: Followed): () => void;
  /** The tables that the registered syncers follow, by their names. */
  followed(): [name: string, followed: Followed][];
  /** Runs those registered now. One that fails stops no other; the first failure is thrown when all have ended. */
  runSyncers(
    client: SupabaseClient,
    userId: string,
    newsOf?: (name: string) => News | undefined,
  ): Promise<number>;
}

const WORKERS = 6;

export function createSyncers(): Syncers {
  const registry = new Map<string, { syncer: Syncer; followed?: Followed }>();
  return {
    registerSyncer(name, syncer, followed) {
      registry.set(name, { syncer, followed });
      return () => void registry.delete(name);
    },
    followed: () => [...registry].flatMap(([name, { followed }]) => (followed ? [[name, followed]] : [])),
    async runSyncers(client, userId, newsOf) {
      const waiting = [...registry];
      const failures: unknown[] = [];
      let changes = 0;
      const work = async () => {
        for (let next = waiting.shift(); next; next = waiting.shift()) {
          const [name, { syncer }] = next;
          try {
            const count = await syncer(client, userId, newsOf?.(name) ?? NOTHING);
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
