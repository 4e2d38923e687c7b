import type { Client } from '@/lib/data/records';

import type { ClubMember } from './records';

/** Who is in the club. A client who is deleted leaves it, and is in it again once back. What was paid stays income. */
export function inClub(
  members: readonly ClubMember[],
  clients: readonly Pick<Client, 'id'>[],
): readonly ClubMember[] {
  const known = new Set(clients.map(({ id }) => id));
  return members.filter(({ clientId }) => known.has(clientId));
}
