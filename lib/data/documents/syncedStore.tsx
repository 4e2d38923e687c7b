import {
  createContext,
  useContext,
  useEffect,
  useState,
  useSyncExternalStore,
  type PropsWithChildren,
} from 'react';

import { useAccount, type Account } from '@/lib/data/account';
import type { Stamped } from '@/lib/data/records';

import type { DocumentOperations } from './documentOperations';
import type { DocumentKind } from './documentRows';
import type { OnUnwritten } from './documentWriter';
import { openStore, type Documents, type OpenStore } from './openStore';
import { useUnwritten } from './useUnwritten';

export interface SyncedStore<T extends Stamped> {
  /** Outside `Stores`, or while nobody has signed in, the list never gets ready. */
  use(): Documents<T>;
  /** The list among those that are open. */
  in(stores: OpenStores): Pick<OpenStore<T>, 'operations' | 'subscribe' | 'documents'>;
}

type AnyStore = Pick<OpenStore<Stamped>, 'start'>;
/** By their keys; null while nobody has signed in. */
type OpenStores = ReadonlyMap<string, AnyStore> | null;
type Opener = (...args: [account: Account, onUnwritten: OnUnwritten]) => AnyStore;

const openers = new Map<string, Opener>();
/** The keys of all stores. */
export const SYNCED_KEYS = new Set<string>();

/** Makes the store of one kind of documents: a list on the device, mirrored to a table of the backend. */
export function createSyncedStore<T extends Stamped>(kind: DocumentKind<T>): SyncedStore<T> {
  SYNCED_KEYS.add(kind.key);
  openers.set(kind.key, (...args) => openStore(kind, ...args));
  const store: SyncedStore<T> = {
    use() {
      const { subscribe, documents } = store.in(useOpenStores());
      return useSyncExternalStore(subscribe, documents);
    },
    in(stores) {
      const open = stores ? (stores.get(kind.key) as OpenStore<T> | undefined) : CLOSED_STORE;
      if (!open) throw new Error(`"${kind.key}" came after the stores were opened: import it before them`);
      return open;
    },
  };
  return store;
}

const StoresContext = createContext<OpenStores>(null);
export const useOpenStores = (): OpenStores => useContext(StoresContext);

/** Holds the lists of all stores while it is mounted, and has them take part in every sync. */
export function Stores({ children }: PropsWithChildren) {
  const account = useAccount();
  return account ? <Opened account={account}>{children}</Opened> : children;
}

function Opened({ account, children }: PropsWithChildren<{ account: Account }>) {
  const onUnwritten = useUnwritten();
  const [stores] = useState(
    () => new Map([...openers].map(([key, open]) => [key, open(account, onUnwritten)] as const)),
  );
  const [failure, setFailure] = useState<Error | null>(null);

  useEffect(() => {
    const ends = [...stores.values()].map((store) => store.start(setFailure));
    return () => {
      for (const end of ends) end();
    };
  }, [stores]);

  // An empty list in its place would look like lost data.
  if (failure) throw failure;
  return <StoresContext value={stores}>{children}</StoresContext>;
}

const closed = (): never => {
  throw new Error('No documents are open: `Stores` is missing, or nobody has signed in');
};
const CLOSED: DocumentOperations<never> = {
  current: closed,
  isKnown: closed,
  isSent: closed,
  save: closed,
  saveMany: closed,
  update: closed,
  saveDerived: closed,
  removeDerived: closed,
  remove: closed,
  removeMany: closed,
  restore: closed,
};
const NO_DOCUMENTS: Documents<never> = { items: [], ready: false, ...CLOSED };
const CLOSED_STORE = { operations: CLOSED, documents: () => NO_DOCUMENTS, subscribe: () => () => undefined };
