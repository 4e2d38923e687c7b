import { backend } from '@/lib/data/backend';

import { authError } from './authError';
import { parseAuthUrl } from './authLink';

/** Signs in with what a link brings; the user then arrives by the client's events. Other links change nothing. */
export async function followAuthLink(address: string): Promise<{ error?: string }> {
  const link = parseAuthUrl(address);
  if (!link) return {};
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
