import { kept } from '@/lib/data/kept';
import type { Client } from '@/lib/data/records';
import { buildIndex } from '@/lib/format/searchIndex';

/**
 * Finds clients by name, phone or service: `searchIndex(list, index, typed)`, for the clients or for any list in
 * their order. Made once for a list.
 */
export const indexClients = kept((clients: readonly Client[]) =>
  buildIndex(clients, ({ name, phone, service }) => [name, phone, service]),
);

/** The same where one of them is chosen, by name or phone. */
export const indexChoice = kept((clients: readonly Client[]) =>
  buildIndex(clients, ({ name, phone }) => [name, phone]),
);

/** Whether the client who is searched for can be made. */
export function isNewName(typed: string, found: readonly Client[]): boolean {
  const name = typed.trim();
  const isSame = (client: Client) => client.name.trim().toLowerCase() === name.toLowerCase();
  return name.length > 1 && /\p{L}/u.test(name) && !found.some(isSame);
}
