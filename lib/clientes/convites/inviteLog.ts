import type { Client, InviteLogEntry } from '@/lib/data/records';

/** What `saveClient` lays over the stored client. */
type InviteChange = Pick<Client, 'id' | 'inviteLog'>;

/** Which message of thanks: there is one welcome, and one for each number of visits. */
type Invite = Pick<InviteLogEntry, 'kind' | 'n'>;

export interface SentInvite extends InviteLogEntry {
  client: Client;
}

const LOG_LENGTH = 20;

export const isSame = (a: Invite, b: Invite): boolean =>
  a.kind === b.kind && (a.kind === 'boasvindas' || a.n === b.n);

/** It was sent, or the professional chose to skip it. */
export function markInvite(
  client: Client,
  { kind, n }: Invite,
  { now = Date.now(), skipped = false } = {},
): InviteChange {
  const entry: InviteLogEntry = {
    at: now,
    kind,
    ...(kind === 'marco' && { n }),
    ...(skipped && { skipped }),
  };
  return { id: client.id, inviteLog: [...others(client, entry), entry].slice(-LOG_LENGTH) };
}

/** As if it had never been sent: it comes back while its time lasts. */
export const undoInvite = (client: Client, invite: Invite): InviteChange => ({
  id: client.id,
  inviteLog: others(client, invite),
});

/** What was sent or skipped since then, the latest first. */
export function invitesSent(clients: readonly Client[], since: number): SentInvite[] {
  return clients
    .flatMap((client) => (client.inviteLog ?? []).map((entry) => ({ ...entry, client })))
    .filter(({ at }) => at >= since)
    .sort((a, b) => b.at - a.at);
}

const others = ({ inviteLog = [] }: Client, invite: Invite): InviteLogEntry[] =>
  inviteLog.filter((entry) => !isSame(entry, invite));
