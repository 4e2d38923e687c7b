import { backend } from '@/lib/data/sync/backend';

import { authError } from './authError';
import type { AuthLink } from './authLink';

/** Signs in with what a link brings; the user then arrives by the client's events. */
export async function followAuthLink(link: AuthLink): Promise<{ error?: string }> {
  if (link.error) return { error: authError(link.error) };
  const { access_token, refresh_token, code } = link;
  if (access_token && refresh_token) {
    const { error } = await backend.auth.setSession({ access_token, refresh_token });
    return error ? { error: authError(error.message) } : {};
  }
  if (!code) return {};
  const { error } = await backend.auth.exchangeCodeForSession(code);
  return error ? { error: authError(error.message) } : {};
}
