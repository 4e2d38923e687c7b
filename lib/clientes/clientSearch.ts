import type { Client } from '@/lib/data/records';
import { buildIndex, type SearchIndex } from '@/lib/format/search';

/**
 * Finds clients by name, phone or service: `searchIndex(list, index, typed)`, for the clients or for any list in
 * their order.
 */
export function indexClients(clients: readonly Client[]): SearchIndex {
  return buildIndex(clients, ({ name, phone, service }) => [name, phone, service]);
}
