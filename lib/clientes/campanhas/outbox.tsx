import { useSyncExternalStore } from 'react';

import { useAccount, type AccountKeys } from '@/lib/data/account';
import { uid } from '@/lib/data/ids';
import { createListeners } from '@/lib/data/listeners';

import {
  addOut,
  afterTry,
  readOutbox,
  type OutboxMessage,
  type QueuedCampaign,
  type QueuedChat,
} from './outboxList';

const KEY = 'outbox';

/** Without an id it gets one of its own. */
type New<Message extends OutboxMessage> = Omit<Message, 'id' | 'at'> & { id?: string };

/** Texts of an account that were written without a network, and wait on this device until they can leave. */
export interface Outbox {
  /** The oldest first. */
  list(): readonly OutboxMessage[];
  enqueue(message: New<QueuedCampaign> | New<QueuedChat>): void;
  removeOut(id: string): void;
  /** Keeps what a try to send a campaign has left. One that failed counts as queued anew. */
  settle(id: string, result: Parameters<typeof afterTry>[2]): void;
  subscribe(listener: () => void): () => void;
  /** Tells of each message that is queued, also when it was waiting already. */
  onQueued(listener: (message: OutboxMessage) => void): () => void;
}

/** One for each account that is opened: no text is shown or sent under another. */
const opened = new WeakMap<AccountKeys, Outbox>();

export function loadOutbox(keys: AccountKeys): Outbox {
  const outbox = opened.get(keys) ?? openOutbox(keys);
  opened.set(keys, outbox);
  return outbox;
}

function openOutbox(keys: AccountKeys): Outbox {
  let list = readOutbox(keys.get(KEY));
  const changes = createListeners();
  const queued = createListeners<[OutboxMessage]>();

  const keep = (next: readonly OutboxMessage[]) => {
    if (next === list) return;
    list = next;
    changes.tell();
    // The list here stays as it is, and the next change writes all of it.
    keys.set(KEY, JSON.stringify(list)).catch(() => undefined);
  };
  return {
    list: () => list,
    enqueue(message) {
      const item: OutboxMessage = { ...message, id: message.id ?? uid(), at: Date.now() };
      keep(addOut(list, item));
      queued.tell(item);
    },
    removeOut: (id) => keep(list.filter((item) => item.id !== id)),
    settle(id, result) {
      keep(afterTry(list, id, result));
      const waiting = list.find((item) => item.id === id);
      if (waiting && result.failed) queued.tell(waiting);
    },
    subscribe: changes.listen,
    onQueued: queued.listen,
  };
}

const NONE: readonly OutboxMessage[] = [];

/** What waits in the outbox, and the outbox itself; null while nobody has signed in. */
export function useOutbox(): [readonly OutboxMessage[], Outbox | null] {
  const keys = useAccount()?.keys;
  const outbox = keys ? loadOutbox(keys) : null;
  const list = useSyncExternalStore(outbox?.subscribe ?? never, outbox?.list ?? none, none);
  return [list, outbox];
}

const none = () => NONE;
const never = () => () => undefined;
