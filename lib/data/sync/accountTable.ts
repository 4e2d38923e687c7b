import type { SupabaseClient } from '@supabase/supabase-js';

/** One account's rows in a synced table of the backend. */
export interface AccountTable {
  client: SupabaseClient;
  name: string;
  /** Named in every request: when accounts change, the login is another's a moment before the data here is. */
  userId: string;
}

/** What every synced row of the backend has, beside the columns of its kind. */
export interface SyncedRow {
  id: string;
  deleted: boolean;
  created_at: number;
  /** Time of the edit: the later one wins. */
  updated_at: number;
  /** The server's stamp: says what a device has not seen yet. */
  synced_at: number;
  [column: string]: unknown;
}
