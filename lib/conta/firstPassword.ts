import type { SupabaseClient, User } from '@supabase/supabase-js';

import { secureRandom } from '@/native/random';

import { contactOf } from './contact';

type Auth = Pick<SupabaseClient['auth'], 'updateUser'>;

interface Entry {
  address: string;
  /** Null for who enters without one. */
  password: string | null;
}

/** How this device last asked to enter. It stays in memory alone. */
let asked: Entry | null = null;

export function enterWith(identifier: string, password: string | null): void {
  asked = { address: addressOf(identifier), password };
}

/**
 * Anybody may have signed up with this address before, so the service forgets every password that came before the
 * address was confirmed. When the account opens for the first time, the one typed here is set; who came by a code alone
 * leaves none behind.
 */
export async function setFirstPassword(auth: Auth, user?: User): Promise<void> {
  const entry = asked;
  if (!entry || (entry.address !== user?.email && entry.address !== user?.phone)) return;
  asked = null;
  if (!isFresh(user)) return;
  const { error } = await auth.updateUser({
    password: entry.password ?? unknownPassword(),
    data: { has_password: entry.password !== null },
  });
  // Without a network it waits for the next word of the service.
  if (error && error.code !== 'same_password') asked ??= entry;
}

function addressOf(identifier: string): string {
  const contact = contactOf(identifier);
  return 'email' in contact ? contact.email.toLowerCase() : contact.phone.slice(1);
}

/** Shown to be this person's by the very sign-in that opened it. Both times are the service's. */
function isFresh({ confirmed_at, last_sign_in_at }: User): boolean {
  return Math.abs(Date.parse(confirmed_at ?? '') - Date.parse(last_sign_in_at ?? '')) < 60_000;
}

const unknownPassword = () => Array.from({ length: 4 }, () => secureRandom().toString(36).slice(2)).join('');
