import type { SupabaseClient } from '@supabase/supabase-js';

import { isNewAccount } from '@/lib/conta/firstEntry';
import type { Account } from '@/lib/data/account';
import { createDocumentList } from '@/lib/data/documents/documentList';
import { documentOperations } from '@/lib/data/documents/documentOperations';
import type { DocumentKind } from '@/lib/data/documents/documentRows';
import type { OnUnwritten } from '@/lib/data/documents/documentWriter';
import { createListeners } from '@/lib/data/listeners';
import { createQueue } from '@/lib/data/queue';
import type { Stamped } from '@/lib/data/records';
import { answerOf } from '@/lib/data/sync/accountTable';
import { marksOf } from '@/lib/data/sync/marks';
import { isNetErr } from '@/lib/data/sync/netError';
import { askForNews, NOTHING, type News } from '@/lib/data/sync/news';
import { accountHasData, type Syncers } from '@/lib/data/sync/syncers';
import { followedTable, syncDocs } from '@/lib/data/sync/syncRecords';

import { BUSINESS } from './business';
import { DEFAULT_PROFILE } from './defaults';
import { entryOf, readHere, type OnlyHere } from './onlyHere';
import { changesOf, createWhole, partsOf, SERVICES, TEXTS } from './parts';
import type { Profile } from './records';
import { isBrazilian, zoneHere } from './timezone';

export interface ProfileState {
  profile: Profile;
  /** False until it was read from the device: nothing can be changed before. */
  ready: boolean;
  /** Whether it is known what the backend has: until then, a profile that looks new may belong to a running business. */
  known: boolean;
}

type Change = (profile: Profile) => Profile;

export type ProfileStore = ReturnType<typeof createProfileStore>;

/** The account's profile on this device. */
export function createProfileStore(account: Account, onUnwritten: OnUnwritten) {
  const { userId, keys } = account;
  const [business, services, texts] = [open(BUSINESS), open(SERVICES), open(TEXTS)];
  const lists = [business, services, texts] as unknown as List[];
  const whole = createWhole();
  const { listen, tell } = createListeners();
  const inTurn = createQueue();
  let state: ProfileState = { profile: DEFAULT_PROFILE, ready: false, known: false };
  let here: OnlyHere = {};
  let loading: Promise<void> | null = null;

  function open<T extends Stamped>(kind: DocumentKind<T>) {
    const shelf = createDocumentList<T>(account, kind.key, onUnwritten);
    return { kind, shelf, account, ...documentOperations(shelf, account) };
  }
  type List = ReturnType<typeof open<Stamped>>;

  function show(next: Partial<ProfileState> = {}): void {
    const profile = whole(business.current(), services.current(), texts.current(), here);
    state = { ...state, profile, ...next };
    tell();
  }

  /** Ends the wait for the backend. */
  function settle(): void {
    if (!state.known) show({ known: true });
  }

  /** No answer came. A business may be waiting there, unless the account was made just now. */
  async function missAnswer(): Promise<void> {
    if (!state.known && (await isNewAccount(userId))) settle();
  }

  async function read(): Promise<void> {
    here = readHere(keys);
    await Promise.all(lists.map(({ shelf }) => shelf.load()));
    for (const { shelf } of lists) shelf.subscribe(() => show());
    show({ ready: true });
    if ((await isHeard()) || !isNew(state.profile)) settle();
    const [timezone, stored] = [zoneHere(), state.profile.timezone];
    if (timezone && stored && !isBrazilian(stored)) await derive((profile) => ({ ...profile, timezone }));
  }

  /** Hands on what differs, list by list: everything else is left to whoever changes it meanwhile. */
  function save(next: Change, write: (list: List, changes: ReturnType<typeof changesOf>) => void): void {
    const [before, now] = [state.profile, next(state.profile)];
    const { redo, pageStyle } = now;
    if (redo !== before.redo || pageStyle !== before.pageStyle) keepHere({ redo, pageStyle });
    const [old, parts] = [partsOf(before), partsOf(now)];
    for (const list of lists) write(list, changesOf(old[list.kind.key], parts[list.kind.key]));
  }

  /** Shows at once, is kept, and goes to the backend with the next sync. */
  const change = (next: Change): void =>
    save(
      (profile) => inItsZone(profile, next(profile)),
      ({ saveMany, removeMany }, { saved, removed }) => {
        saveMany(saved);
        removeMany(removed);
      },
    );

  function keepHere(next: OnlyHere): void {
    here = next;
    const write = () => void keys.write(entryOf(here)).catch((error) => onUnwritten(write, error));
    write();
    show();
  }

  /** The same for what follows by itself: a change by a person, made on another device meanwhile, stays. */
  async function derive(next: Change): Promise<void> {
    save(next, ({ shelf, saveDerived }, { saved }) =>
      saved.forEach((record) => saveDerived([record], shelf.changedAt(record.id))),
    );
    // Ends once it is kept.
    await Promise.all(lists.map(({ shelf }) => shelf.update([], (record) => record)));
  }

  /** Whether the backend has ever told what it has: once the table of the business was read to its end. */
  const isHeard = async () => (await marksOf(account)).of(BUSINESS.key).compared > 0;

  /** What was typed on a new phone that couldn't ask must not wipe a business that exists: it counts as older. */
  async function yieldToRunning(client: SupabaseClient): Promise<void> {
    const row = client.from('profiles').select('onboarded').eq('user_id', userId);
    const theirs = await answerOf({ client, userId }, row.maybeSingle<Pick<Profile, 'onboarded'>>());
    if (!theirs?.onboarded) return;
    const at = 1;
    for (const { shelf } of lists) {
      const ids = (await shelf.unsent()).map(({ id }) => id);
      await shelf.update(ids, ({ record, unsent }) => ({
        record: record && { ...record, updatedAt: at },
        at,
        unsent: unsent && { ...unsent, at },
      }));
    }
  }

  const exchange = (list: List, client: SupabaseClient, news: News) =>
    inTurn(async () => {
      if (list !== lists[0]) return syncDocs(list, client, userId, news);
      if (!(await isHeard())) await yieldToRunning(client);
      const count = await syncDocs(list, client, userId, news);
      // Who has finished the first set-up, or has clients, has no need of it.
      if (!isNew(state.profile) || !(await accountHasData(client, userId).catch(() => false))) return count;
      await derive((profile) => ({ ...profile, onboarded: true }));
      return 1;
    });

  const exchangeAndSettle = async (...exchanged: Parameters<typeof exchange>) => {
    try {
      const count = await exchange(...exchanged);
      settle();
      return count;
    } catch (error) {
      if (isNetErr(error)) await missAnswer();
      else settle();
      throw error;
    }
  };

  return {
    /** Reads it, once. */
    load: () => (loading ??= read()),
    state: () => state,
    /** Calls back after each change; gives the function that ends it. */
    subscribe: listen,
    change,
    derive,
    missAnswer,
    /** Takes part in every sync; gives the function that ends it. */
    follow({ registerSyncer }: Pick<Syncers, 'registerSyncer'>): () => void {
      const ends = lists.map((list) =>
        registerSyncer(
          list.kind.key,
          // Someone else may have signed in a moment ago, while this profile is still open.
          async (client, user, news) => {
            if (user !== userId) return 0;
            return (list === lists[0] ? exchangeAndSettle : exchange)(list, client, news);
          },
          followedTable(list),
        ),
      );
      return () => ends.forEach((end) => end());
    },
    /**
     * Asks for the profile ahead of the first sync, which may take minutes on a weak signal: a new account can begin,
     * and a running business is never taken for a new one. That is known once its records are here.
     */
    async ask(client: SupabaseClient): Promise<void> {
      await (loading ??= read());
      if (!isNew(state.profile)) return;
      const followed = new Map(lists.map((list) => [list.kind.key, followedTable(list)]));
      const newsOf = await askForNews(account, { client, userId }, followed);
      for (const list of lists) await exchange(list, client, newsOf(list.kind.key) ?? NOTHING);
      if (isNew(state.profile)) settle();
    },
  };
}

/** Still before its first set-up, as opposed to going through it once more. */
const isNew = ({ onboarded, redo }: Profile): boolean => !onboarded && !redo;

/** The phone tells the zone where the business settles. Later it may be on a trip. */
function inItsZone(before: Profile, now: Profile): Profile {
  const settles = isNew(before) || before.city !== now.city || before.address !== now.address;
  return settles ? { ...now, timezone: zoneHere() ?? now.timezone } : now;
}
