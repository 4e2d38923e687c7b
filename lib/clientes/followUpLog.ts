import type { Client, ReturnLogEntry } from '@/lib/data/records';
import { addDays, today, type Day } from '@/lib/format/dates';

import type { ReturnInfo } from './returnInfo';

/** What `saveClient` lays over the stored client; the other fields stay as they are by then. */
export type FollowUpChange = Pick<Client, 'id'> &
  Partial<Pick<Client, 'returnContactedAt' | 'returnSnoozeUntil' | 'returnLog'>>;

const LOG_LENGTH = 30;

/** The client was invited by a message ("msg"), or called by the professional in some other way ("manual"). */
export function markContacted(
  client: Client,
  info: Pick<ReturnInfo, 'due' | 'lastService'>,
  kind: 'msg' | 'manual' = 'msg',
  at = Date.now(),
): FollowUpChange {
  const visit = { due: info.due ?? null, service: info.lastService ?? null };
  return {
    id: client.id,
    returnContactedAt: at,
    returnSnoozeUntil: null,
    returnLog: logged(client, { at, kind, ...visit }),
  };
}

/** Leaves the client alone for so many days, the last one included. */
export function snoozeClient(
  client: Client,
  days: number,
  from: Day = today(),
  at = Date.now(),
): FollowUpChange {
  const until = addDays(from, Math.max(1, days));
  return {
    id: client.id,
    returnSnoozeUntil: until,
    returnLog: logged(client, { at, kind: 'snooze', until }),
  };
}

/** Back to the list. The log keeps what happened. */
export function undoContact(client: Client): FollowUpChange {
  return { id: client.id, returnContactedAt: null, returnSnoozeUntil: null };
}

const logged = ({ returnLog = [] }: Client, entry: ReturnLogEntry): ReturnLogEntry[] =>
  [...returnLog, entry].slice(-LOG_LENGTH);
