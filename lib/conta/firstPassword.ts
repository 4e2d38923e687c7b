import type { SupabaseClient, User } from '@supabase/supabase-js';

import { contactOf } from './contact';
import { isFirstEntry } from './firstEntry';

type Auth = SupabaseClient['auth'];

/** The password typed here for a new account. It stays in memory alone. */
let typed: { address: string; password: string } | null = null;

/** How somebody asks to enter: by a password, or by a code alone. */
export function enterWith(identifier: string, password: string | null): void {
  typed = password === null ? null : { address: addressOf(identifier), password };
}

/**
 * Anybody may have signed up with this address before, so the backend forgets every password that came before the
 * address was confirmed. When the account opens for the first time, the one typed here is set.
 */
export async function setFirstPassword(auth: Pick<Auth, 'updateUser'>, user?: User): Promise<void> {
  const entry = typed;
  if (!entry || (entry.address !== user?.email && entry.address !== user?.phone)) return;
  typed = null;
  // Shown to be this person's by the very sign-in that opened it.
  if (!isFirstEntry(user)) return;
  const { error } = await auth.updateUser({ password: entry.password, data: { has_password: true } });
  // Without a network it waits for the next word of the service.
  if (error && error.code !== 'same_password') typed ??= entry;
}

const LOOKS = 4;
const BETWEEN_LOOKS = 400;

/**
 * Whether the password of a new account is lost: its mailed link was opened elsewhere. Where somebody signed up, perhaps
 * in the next tab, it is set a moment after that.
 */
export async function isPasswordLost(auth: Pick<Auth, 'getUser'>): Promise<boolean> {
  for (let look = 0; look < LOOKS; look += 1) {
    await new Promise((resolve) => setTimeout(resolve, BETWEEN_LOOKS));
    const { data } = await auth.getUser();
    // Whoever signed up by a code never had one, and nothing says so.
    if (data.user?.user_metadata.has_password !== false) return false;
  }
  return true;
}

function addressOf(identifier: string): string {
  const contact = contactOf(identifier);
  return 'email' in contact ? contact.email.toLowerCase() : contact.phone.slice(1);
}
