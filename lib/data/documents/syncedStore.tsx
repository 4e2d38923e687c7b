import {
  createContext,
  useContext,
  useEffect,
  useMemo,
  useState,
  useSyncExternalStore,
  type ComponentType,
  type PropsWithChildren,
} from 'react';

import { useAccount, type Account } from '@/lib/data/account';
import type { Stamped } from '@/lib/data/records';
import { registerSyncer } from '@/lib/data/sync/syncers';
import { followedTable, syncDocs } from '@/lib/data/sync/syncRecords';

import { createDocumentList, type DocumentState } from './documentList';
import { documentOperations, type DocumentOperations } from './documentOperations';
import type { DocumentKind } from './documentRows';
import { useUnwritten } from './useUnwritten';

/** The documents of one kind, as a screen has them. */
export type Documents<T extends Stamped> = DocumentState<T> & DocumentOperations<T>;

export interface SyncedStore<T extends Stamped> {
  /** Holds the list while it is mounted, and takes part in every sync. */
  Provider: ComponentType<PropsWithChildren>;
  /** Outside the provider, or while nobody has signed in, the list never gets ready. */
  use(): Documents<T>;
}

/** The keys of all stores. */
export const SYNCED_KEYS = new Set<string>();

/** Makes the store of one kind of documents: a list on the device, mirrored to a table of the backend. */
export function createSyncedStore<T extends Stamped>(kind: DocumentKind<T>): SyncedStore<T> {
  const Context = createContext<Documents<T>>({ items: [], ready: false, ...CLOSED });
  SYNCED_KEYS.add(kind.key);

  function Opened({ account, children }: PropsWithChildren<{ account: Account }>) {
    const onUnwritten = useUnwritten();
    const [list] = useState(() => createDocumentList<T>(account, kind.key, onUnwritten));
    const [failure, setFailure] = useState<Error | null>(null);
    const state = useSyncExternalStore(list.subscribe, list.state);
    const operations = useMemo(() => documentOperations(list, account), [list, account]);
    const value = useMemo(() => ({ ...state, ...operations }), [state, operations]);

    useEffect(() => {
      list.load().catch(setFailure);
      const docs = { kind, shelf: list, account };
      return registerSyncer(kind.key, (...run) => syncDocs(docs, ...run), followedTable(docs));
    }, [list, account]);

    // An empty list in its place would look like lost data.
    if (failure) throw failure;
    return <Context value={value}>{children}</Context>;
  }

  return {
    Provider({ children }) {
      const account = useAccount();
      return account ? <Opened account={account}>{children}</Opened> : children;
    },
    use: () => useContext(Context),
  };
}

const closed = (): never => {
  throw new Error('No documents are open: the provider is missing, or nobody has signed in');
};
const CLOSED: DocumentOperations<never> = {
  current: closed,
  isSent: closed,
  save: closed,
  saveMany: closed,
  update: closed,
  saveDerived: closed,
  remove: closed,
  removeMany: closed,
  restore: closed,
  replaceAll: closed,
};
