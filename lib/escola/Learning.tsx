import { useEffect } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { useAccount, type Account } from '@/lib/data/account';
import { knowOwn } from '@/lib/data/sync/news';
import { registerSyncer, type Syncer } from '@/lib/data/sync/syncers';
import { mayNotify } from '@/native/notifications';

import { scheduleEduReminders } from './reminder';
import { remoteProgress } from './remoteProgress';
import { progressStore, useProgress } from './useProgress';

const NAME = 'edu_progress';

/** Keeps the progress in the money school that of the person who is signed in, in step with the backend and the phone. */
export function Learning() {
  const { user } = useAuth();
  const account = useAccount();
  const { progress } = useProgress();
  const owner = account && account.userId === user?.id ? account : null;

  useEffect(() => {
    if (!owner) return;
    // Only once the account's data is in place: before, its copy can't be read.
    progressStore.setOwner(owner.userId);
    const unregister = registerSyncer(NAME, syncerOf(owner), { table: NAME });
    return () => {
      unregister();
      progressStore.setOwner(null);
    };
  }, [owner]);

  const { done } = progress;
  // Opening the app is no moment to ask for a permission: the school asks.
  useEffect(() => void (owner && scheduleEduReminders(done, mayNotify)), [owner, done]);
  return null;
}

const syncerOf =
  (account: Account): Syncer =>
  async (client, userId, news) => {
    // Someone else may have signed in a moment ago, while this account is still open.
    if (userId !== account.userId) return 0;
    let stamp = 0;
    const remote = remoteProgress(client, (seen) => (stamp = seen));
    const changes = await progressStore.sync(userId, remote, news.exist);
    if (stamp > 0) await knowOwn(account, NAME, [{ id: userId, synced_at: stamp }]);
    return changes;
  };
