import { newQuoteToken } from '@/lib/cobrancas/orcamentos/token';
import type { BackendClient } from '@/lib/data/sync/backend';
import type { Tables } from '@/lib/database.types';

import type { AccountantShareData } from './share';

/** What the person sees of the accountant's link. */
export type ShareStatus = Pick<
  Tables<'accountant_shares'>,
  'token' | 'revoked' | 'views' | 'last_viewed_at' | 'updated_at'
>;

const STATUS = 'token, revoked, views, last_viewed_at, updated_at';

// Each business has at most one link. The backend shows an account nothing but its own row.

/** Null: there has never been one. */
export async function loadShare(client: BackendClient): Promise<ShareStatus | null> {
  const { data } = await client.from('accountant_shares').select(STATUS).maybeSingle().throwOnError();
  return data;
}

/** Without a token, or with `newToken`, the link gets a new address; the one before stops working. */
export async function publishShare(
  client: BackendClient,
  userId: string,
  data: AccountantShareData,
  { newToken, token }: { newToken?: boolean; token?: string } = {},
): Promise<ShareStatus> {
  const row = {
    user_id: userId,
    token: newToken || !token ? newQuoteToken() : token,
    data,
    revoked: false,
    updated_at: now(),
  };
  const { data: made } = await client
    .from('accountant_shares')
    .upsert(row)
    .select(STATUS)
    .single()
    .throwOnError();
  return made;
}

/** Null when there is no link to bring up to date. */
export async function refreshShare(
  client: BackendClient,
  data: AccountantShareData,
): Promise<ShareStatus | null> {
  const { data: updated } = await client
    .from('accountant_shares')
    .update({ data, updated_at: now() })
    .eq('revoked', false)
    .select(STATUS)
    .maybeSingle()
    .throwOnError();
  return updated;
}

/** The address stops working, and what it showed is gone. Fails unless the backend says so. */
export async function revokeShare(client: BackendClient): Promise<ShareStatus> {
  const { data: revoked } = await client
    .from('accountant_shares')
    .update({ revoked: true, data: {}, token: newQuoteToken(), updated_at: now() })
    .neq('token', '')
    .select(STATUS)
    .single()
    .throwOnError();
  return revoked;
}

const now = (): string => new Date().toISOString();
