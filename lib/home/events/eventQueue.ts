import type { SupabaseClient } from '@supabase/supabase-js';

import { enqueue, storedEvents, type AppEvent } from './events';

interface Keys {
  ready: Promise<void>;
  get(key: string): string | null;
  set(key: string, value: string): Promise<void>;
}

const KEY = 'app_events_q';
const BATCH = 50;

/** The events that wait on this device. They outlive a restart, and a backend that is out of reach. */
export function createEventQueue(keys: Keys) {
  let events: AppEvent[] = [];
  let loading: Promise<void> | null = null;
  let sending = false;
  /** The backend is older than the milestones: they wait for a later start of the app. */
  let milestonesWait = false;

  const load = () =>
    (loading ??= keys.ready.then(() => {
      events = storedEvents(keys.get(KEY));
    }));

  async function keep(next: AppEvent[]): Promise<void> {
    if (next === events) return;
    events = next;
    // What the device does not write is still sent by this run of the app.
    await keys.set(KEY, JSON.stringify(events)).catch(() => undefined);
  }

  return {
    async add(event: AppEvent): Promise<void> {
      await load();
      await keep(enqueue(events, event));
    },

    /** Sends the oldest events. What does not arrive is sent by a later call. */
    async flush(client: SupabaseClient): Promise<void> {
      await load();
      if (sending) return;
      sending = true;
      const isMilestone = ({ kind }: AppEvent) => kind === 'milestone';
      const batch = events.filter((event) => !(milestonesWait && isMilestone(event))).slice(0, BATCH);
      const drop = (gone: AppEvent[]) => keep(events.filter((event) => !gone.includes(event)));
      try {
        const plain = batch.filter((event) => !isMilestone(event));
        if ((await send(client, plain)) === 'later') return;
        await drop(plain);
        const milestones = batch.filter(isMilestone);
        const outcome = await send(client, milestones);
        if (outcome === 'taken') await drop(milestones);
        milestonesWait ||= outcome === 'refused';
      } finally {
        sending = false;
      }
    },
  };
}

/** "refused" says that the table will never take them as they are. */
async function send(client: SupabaseClient, events: AppEvent[]): Promise<'taken' | 'refused' | 'later'> {
  if (events.length === 0) return 'taken';
  const { error } = await client.from('app_events').insert(events);
  if (!error) return 'taken';
  // Postgres: a value that is invalid (22…) or breaks a rule of the table (23…).
  return /^2[23]/.test(error.code) ? 'refused' : 'later';
}
