import type { AccountKeys } from '@/lib/data/account';
import { createListeners } from '@/lib/data/listeners';
import { fieldsOf, readJson } from '@/lib/format/json';

import { changedAt, mergeProgress, sameProgress } from './merge';
import { NEW_PROGRESS, type LearningProgress } from './records';

/** The progress of whoever is signed in. */
export interface ProgressStore {
  owner(): string | null;
  /** Reads the copy of that person; null for nobody. */
  setOwner(userId: string | null): void;
  load(): LearningProgress;
  /** Shows at once, is kept on the device, and goes to the backend with the next sync. */
  save(progress: LearningProgress): void;
  /** Calls back after each change; gives the function that ends it. */
  subscribe(listener: () => void): () => void;
  /** Gives 1 when something new came, otherwise 0. Asks only where there may be news, or something to send. */
  sync(userId: string, remote: RemoteProgress, mayHaveNews?: boolean): Promise<number>;
}

export interface RemoteProgress {
  fetch(userId: string): Promise<LearningProgress | null>;
  upsert(userId: string, progress: LearningProgress): Promise<void>;
}

/** `keysInPlace` gives the entries of the account that is open now. */
export function createProgressStore(
  keysInPlace: () => Pick<AccountKeys, 'get' | 'set'>,
  onChange: () => void,
): ProgressStore {
  const { listen, tell } = createListeners();
  let owner: string | null = null;
  let current: LearningProgress | null = null;
  /** What the backend has, too. */
  let synced: LearningProgress | null = null;

  const load = () => (current ??= readProgress(keysInPlace().get(keyFor(owner))));

  function keep(progress: LearningProgress): void {
    current = progress;
    tell();
    // What the device didn't keep goes to the backend all the same.
    void keysInPlace()
      .set(keyFor(owner), JSON.stringify(progress))
      .catch(() => undefined);
  }

  return {
    owner: () => owner,
    setOwner(userId) {
      if (userId === owner && current) return;
      owner = userId;
      current = null;
      tell();
    },
    load,
    save(progress) {
      // Later than what it is based on, also where the clock of another device is ahead.
      keep({ ...progress, updatedAt: Math.max(Date.now(), changedAt(progress) + 1) });
      onChange();
    },
    subscribe: listen,
    async sync(userId, remote, mayHaveNews = true) {
      if (!mayHaveNews && synced === load()) return 0;
      const theirs = await remote.fetch(userId);
      if (userId !== owner) return 0;
      // Read only now: a lesson may have been finished while the answer was on its way.
      const mine = load();
      const merged = theirs ? mergeProgress(mine, theirs) : mine;
      const isNews = !sameProgress(merged, mine);
      if (isNews) keep(merged);
      const exchanged = load();
      const isKnown = theirs
        ? sameProgress(merged, theirs) && changedAt(merged) === changedAt(theirs)
        : sameProgress(merged, NEW_PROGRESS);
      if (!isKnown) await remote.upsert(userId, merged);
      synced = exchanged;
      return isNews ? 1 : 0;
    },
  };
}

const keyFor = (owner: string | null): string => `edu_progress_v1:${owner ?? 'anon'}`;

/** An unreadable text counts as none: the next sync brings back what the backend has. */
function readProgress(text: string | null): LearningProgress {
  const stored = fieldsOf(readJson(text)) as Partial<LearningProgress>;
  return { ...NEW_PROGRESS, ...stored, done: stored.done ?? {}, quizzes: stored.quizzes ?? {} };
}
