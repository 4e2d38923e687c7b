import { messageOf } from '@/lib/data/sync/netError';
import { cut } from '@/lib/format/cut';
import { fieldsOf, listOf, readJson } from '@/lib/format/json';
import type { WorkArea } from '@/lib/theme/areas';

import { withoutSecrets } from './withoutSecrets';

const KINDS = ['open', 'screen', 'login', 'error', 'milestone'] as const;
export type EventKind = (typeof KINDS)[number];
export type EventArea = WorkArea | 'geral';

/** Something that happened in the app, for the people who run the service. A row of the table has the same fields. */
export interface AppEvent {
  kind: EventKind;
  name: string;
  area: EventArea | null;
  detail: string | null;
  version: string | null;
  platform: string;
  /** UTC, ISO 8601. */
  at: string;
}

const MOST = 200;

/** Puts an event at the end. The oldest ones give way, and a screen that was there already is no new event. */
export function enqueue(queue: AppEvent[], event: AppEvent, most = MOST): AppEvent[] {
  const last = queue.at(-1);
  if (event.kind === 'screen' && last?.kind === 'screen' && last.name === event.name) return queue;
  const detail = cut(withoutSecrets(event.detail ?? ''), 500) || null;
  return [...queue, { ...event, name: event.name.slice(0, 60), detail }].slice(-most);
}

/** The queue that an earlier run of the app left. */
export const storedEvents = (text: string | null): AppEvent[] =>
  listOf(readJson(text)).filter(isEvent).slice(-MOST);

/** What an error says, and the places in the code that it came through last. */
export function errorDetail(error: unknown): string {
  const message = cut(messageOf(error).replace(/\s+/g, ' '), 300);
  // What a person typed may stand in the message, line by line.
  const places = error instanceof Error ? (error.stack ?? '').split('\n').filter(isPlace).slice(0, 3) : [];
  return [message, ...places].join('\n');
}

/** "at save (app.js:1:2)" or "save@https://…/app.js:1:2" */
const isPlace = (line: string): boolean => /^\s*at |@\w+:\/\//.test(line);

function isEvent(value: unknown): value is AppEvent {
  const { kind, name, at } = fieldsOf(value);
  return KINDS.some((known) => known === kind) && typeof name === 'string' && typeof at === 'string';
}
