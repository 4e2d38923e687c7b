import { messageOf } from '@/lib/data/sync/netError';

/** What the backend's words contain, and what the page says then. The first that fits counts. */
export type Refusals = readonly (readonly [fragment: string, text: string])[];

/** A raw message is never shown. */
export function refusalText(error: unknown, refusals: Refusals, otherwise: string): string {
  const message = messageOf(error);
  return refusals.find(([fragment]) => message.includes(fragment))?.[1] ?? otherwise;
}
