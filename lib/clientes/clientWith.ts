import type { Client } from '@/lib/data/records';
import { samePhone } from '@/lib/format/e164';
import { firstName } from '@/lib/format/names';
import { fold } from '@/lib/format/search';

type Known = Pick<Client, 'name' | 'phone' | 'createdAt' | 'sample'>;

/**
 * Whom the professional has under a phone number. A family may share one: then the name tells, and else the oldest it is.
 * The backend has the same rule; both are held to `clientWith.cases.json`.
 */
export function clientWith<One extends Known>(
  clients: readonly One[],
  phone: string | null,
  name: string,
): One | undefined {
  const known = clients
    .filter((client) => !client.sample && samePhone(client.phone, phone))
    .sort((a, b) => a.createdAt - b.createdAt);
  const whose = (nameOf: (name: string) => string) =>
    known.find((client) => fold(nameOf(client.name)) === fold(nameOf(name)));
  return whose((whole) => whole.trim()) ?? whose(firstName) ?? known[0];
}
