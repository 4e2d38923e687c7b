import {
  createContext,
  useContext,
  useEffect,
  useMemo,
  useState,
  useSyncExternalStore,
  type PropsWithChildren,
} from 'react';

import { useAccount, type Account } from '@/lib/data/account';
import { useUnwritten } from '@/lib/data/documents/useUnwritten';
import { backend } from '@/lib/data/sync/backend';
import { useOnline } from '@/lib/data/sync/online';
import { appSyncers } from '@/lib/data/sync/syncers';

import { DEFAULT_PROFILE } from './defaults';
import { profileOperations, type ProfileOperations } from './profileOperations';
import { createProfileStore, type ProfileState } from './profileStore';

/** Never ready while nobody has signed in: the profile is an empty one then. */
type ProfileValue = ProfileState & ProfileOperations;

/** How long a new phone waits for the backend before somebody with a new account may begin. */
const PATIENCE = 25_000;

const closed = (): never => {
  throw new Error('No profile is open: the provider is missing, or nobody has signed in');
};

const ProfileContext = createContext<ProfileValue>({
  profile: DEFAULT_PROFILE,
  ready: false,
  known: false,
  update: closed,
  derive: closed,
  saveService: closed,
  removeService: closed,
});

/** The business profile and what changes it. */
export const useProfile = (): ProfileValue => useContext(ProfileContext);

export function ProfileProvider({ children }: PropsWithChildren) {
  const account = useAccount();
  return account ? <Opened account={account}>{children}</Opened> : children;
}

function Opened({ account, children }: PropsWithChildren<{ account: Account }>) {
  const onUnwritten = useUnwritten();
  const online = useOnline();
  const [store] = useState(() => {
    const created = createProfileStore(account, onUnwritten);
    // The first screen waits for it: so it is read ahead of the long lists, which are asked for once this has shown.
    void created.load().catch(() => undefined);
    return created;
  });
  const [failure, setFailure] = useState<Error | null>(null);
  const state = useSyncExternalStore(store.subscribe, store.state);
  const operations = useMemo(() => profileOperations(store), [store]);
  const value = useMemo(() => ({ ...state, ...operations }), [state, operations]);

  useEffect(() => {
    store.load().catch(setFailure);
    return store.follow(appSyncers);
  }, [store]);

  useEffect(() => {
    // When it fails, it is tried again as soon as the backend is there.
    if (online) store.ask(backend).catch(() => undefined);
    // A backend out of reach is not asked again for a while: what it has then comes in later.
    const timer = setTimeout(() => void store.missAnswer(), online ? PATIENCE : 0);
    return () => clearTimeout(timer);
  }, [store, online]);

  // An empty profile in its place would look like that of a new business.
  if (failure) throw failure;
  return <ProfileContext value={value}>{children}</ProfileContext>;
}
