import type { Appointment, Client } from '@/lib/data/records';

/** The clients of some visits, by their ids. */
export function clientsOf(visits: readonly Appointment[], clients: readonly Client[]): Map<string, Client> {
  const wanted = new Set(visits.map(({ clientId }) => clientId));
  return new Map(clients.filter(({ id }) => wanted.has(id)).map((client) => [client.id, client]));
}
