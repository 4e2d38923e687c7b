import { PostgrestError, type SupabaseClient } from '@supabase/supabase-js';

import { isNetErr } from './netError';

/** Who a request is for. */
export interface Login {
  client: SupabaseClient;
  /** Named in every request: when accounts change, the login is another's a moment before the data here is. */
  userId: string;
}

/** One account's rows in a synced table of the backend. */
export interface AccountTable extends Login {
  name: string;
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
  /** The last values of `updated_at` before this one. */
  versions?: number[];
  [column: string]: unknown;
}

/** Someone else signed in while a sync was running. */
export class LoginChanged extends Error {
  override name = 'LoginChanged';
}

/**
 * Waits for an answer and takes it only while the same person is signed in: another login gets empty lists, and those
 * would look like lost data.
 */
export async function answerOf<Data>(
  login: Login,
  request: PromiseLike<{ data: Data; error: null } | { data: unknown; error: PostgrestError }>,
): Promise<Data> {
  const answer = await request;
  if (!isNetErr(answer.error)) await checkLogin(login);
  if (answer.error) throw new PostgrestError(answer.error);
  return answer.data as Data;
}

export async function checkLogin({ client, userId }: Login): Promise<void> {
  const { data, error } = await client.auth.getSession();
  // Offline, a login that ran out can't be renewed: the person is signed in all the same.
  if (error) throw error;
  if (data.session?.user.id !== userId) throw new LoginChanged('Outra pessoa entrou neste aparelho.');
}
