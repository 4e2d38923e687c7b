import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import { debounce } from '@/lib/data/debounce';
import { createListeners } from '@/lib/data/listeners';
import { createQueue } from '@/lib/data/queue';
import { knowOwn } from '@/lib/data/sync/news';
import { accountHasData, requestSync, type Syncer } from '@/lib/data/sync/syncers';
import { fieldsOf, readJson } from '@/lib/format/json';

import { withDefaults } from './defaults';
import type { MessageTemplates, Profile } from './records';
import { changedAt, isNew, replaces, syncProfile } from './syncProfile';
import { EARLIER_TEMPLATES } from './templates';

export interface ProfileState {
  profile: Profile;
  /** Whether it is known what the backend has: until then, a profile that looks new may belong to a running business. */
  known: boolean;
}

/** The account's profile on this device. */
export interface ProfileStore {
  state(): ProfileState;
  /** Calls back after each change; gives the function that ends it. */
  subscribe(listener: () => void): () => void;
  /** Shows at once, is kept, and goes to the backend a moment after the last of several changes. */
  change(next: (profile: Profile) => Profile): void;
  /**
   * The same for what follows by itself. A change by a person, made on another device meanwhile, stays. Ends once it is
   * kept.
   */
  derive(next: (profile: Profile) => Profile): Promise<void>;
  sync: Syncer;
  /**
   * Asks for the profile ahead of the first sync, which may take minutes on a weak signal: a new account can begin, and
   * a running business is never taken for a new one. That opens once its records are here.
   */
  ask(client: SupabaseClient): Promise<void>;
  /** Gives up waiting for the backend. */
  settle(): void;
}

const PROFILE = 'profile';
/** Time of the profile that this device last sent to the backend or had from it. */
const SYNCED = 'xs_profile';
/** The same, once the backend has answered: a connection that breaks while sending leaves the profile to be sent. */
const SETTLED = 'xs_profile_settled';
const BURST = 800;

export function createProfileStore(
  account: Account,
  /** Called when the device did not keep a change; `retry` writes it again. */
  onUnwritten: (retry: () => void) => void,
): ProfileStore {
  const { userId, keys, clock } = account;
  const profile = readProfile(keys.get(PROFILE));
  let state: ProfileState = { profile, known: !isNew(profile) || keys.get(SYNCED) !== null };
  const { listen, tell } = createListeners();
  const syncSoon = debounce(requestSync, BURST);
  const inTurn = createQueue();

  function show(next: Partial<ProfileState>): void {
    state = { ...state, ...next };
    tell();
  }

  function settle(): void {
    if (!state.known) show({ known: true });
  }

  function write(): Promise<void> {
    const written = keys.set(PROFILE, JSON.stringify(state.profile));
    written.then(syncSoon, () => onUnwritten(() => void write()));
    return written;
  }

  function keep(next: (profile: Profile) => Profile, updatedAt: number): Promise<void> {
    show({ profile: { ...next(state.profile), updatedAt } });
    return write();
  }

  async function exchange(client: SupabaseClient): Promise<number> {
    const lastSynced = Number(keys.get(SYNCED) ?? 0);
    const mine = state.profile;
    let stamp = 0;
    const notes = {
      sending: (at: number) => keys.set(SYNCED, String(at)),
      seen: (synced_at: number) => void (stamp = synced_at),
    };
    const [theirs, isRunning] = await Promise.all([
      syncProfile(client, userId, mine, lastSynced, notes),
      !isNew(mine) || accountHasData(client, userId).catch(() => false),
    ]);

    // The person may have changed something meanwhile: it is compared with the profile as it is now.
    if (theirs && !replaces(theirs, state.profile, lastSynced)) {
      syncSoon();
      return 0;
    }
    let next = theirs ?? state.profile;
    // Who has finished the first set-up, or has clients, has no need of it.
    if (isRunning && isNew(next)) next = { ...next, onboarded: true, updatedAt: clock(next.updatedAt) };
    const changed = next !== state.profile;
    const synced = changedAt(theirs ?? mine);
    if (changed) show({ profile: next });
    const at = String(synced);
    if (changed || at !== keys.get(SETTLED)) {
      await keys.write({ [PROFILE]: JSON.stringify(next), [SYNCED]: at, [SETTLED]: at });
    }
    if (stamp > 0) await knowOwn(account, 'profile', [{ id: userId, synced_at: stamp }]);
    return changed ? 1 : 0;
  }

  return {
    state: () => state,
    subscribe: listen,
    change: (next) => void keep(next, clock(changedAt(state.profile))),
    derive: (next) => keep(next, changedAt(state.profile) + 1),
    settle,
    async ask(client) {
      if (!isNew(state.profile)) return;
      await inTurn(() => exchange(client));
      if (isNew(state.profile)) settle();
    },
    async sync(client, user, news) {
      // Someone else may have signed in a moment ago, while this profile is still open.
      if (user !== userId) return 0;
      const isSettled = changedAt(state.profile) === Number(keys.get(SETTLED) ?? 0);
      if (isSettled && !news.exist && !isNew(state.profile)) return 0;
      try {
        return await inTurn(() => exchange(client));
      } finally {
        settle();
      }
    },
  };
}

/** An unreadable text counts as none: the next sync brings back what the backend has. */
export function readProfile(text: string | null): Profile {
  const stored = fieldsOf(readJson(text)) as Partial<Profile>;
  const own = Object.entries(stored.templates ?? {}).filter(
    ([key, body]) => body !== EARLIER_TEMPLATES[key as keyof MessageTemplates],
  );
  return withDefaults({ ...stored, templates: Object.fromEntries(own) as MessageTemplates });
}
