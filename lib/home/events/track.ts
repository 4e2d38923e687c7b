import { backend } from '@/lib/data/sync/backend';
import { isNetErr } from '@/lib/data/sync/netError';
import { listOf, readJson } from '@/lib/format/json';
import { build } from '@/native/build';
import { keyValue } from '@/native/keyValue';

import { createEventQueue } from './eventQueue';
import { errorDetail, type EventArea, type EventKind } from './events';

const queue = createEventQueue(keyValue);
let signedIn = false;

/** Notes something that happened. Nobody waits for it, and it never fails. */
export function track(
  kind: EventKind,
  name: string,
  area: EventArea | null = null,
  detail: string | null = null,
): void {
  const at = new Date().toISOString();
  void queue.add({ kind, name, area, detail, ...build, at }).catch(() => undefined);
}

/** A missing network is no fault of ours. */
export function trackError(error: unknown, name = 'app'): void {
  if (!isNetErr(error)) track('error', name, null, errorDetail(error));
}

/** Notes what a person reached for the first time; only once for each person and name. */
export async function trackMilestone(
  userId: string | undefined,
  name: string,
  area: EventArea,
  detail: string | null = null,
): Promise<void> {
  if (!userId) return;
  const sent = sentMilestones(userId);
  if (sent.includes(name)) return;
  await keyValue.set(milestonesKey(userId), JSON.stringify([...sent, name])).catch(() => undefined);
  track('milestone', name, area, detail);
}

export const sentMilestones = (userId: string): string[] =>
  listOf(readJson(keyValue.get(milestonesKey(userId)))).filter((name) => typeof name === 'string');

/** Events are sent only while somebody is signed in: the backend notes them under that person. */
export function setTrackingUser(on: boolean): void {
  signedIn = on;
}

export async function flush(): Promise<void> {
  if (signedIn) await queue.flush(backend).catch(() => undefined);
}

/** The list of the milestones that were noted for a person. */
export const milestonesKey = (userId: string): string => `marcos:${userId}`;
