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
import type { Database } from '@/lib/database.types';

import { createDocumentList, type DocumentState } from './documentList';
import { documentOperations, type Content, type DocumentOperations } from './documentOperations';
import type { DocumentKind } from './documentRows';
import { syncDocs } from './syncedDocs';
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

/**
 * Makes the store of one kind of documents: a list on the device, mirrored to a table of the backend.
 *
 *     interface Trip extends Stamped { day: Day; km: number }
 *
 *     export const trips = createSyncedStore({
 *       key: 'trips',
 *       table: 'trips',
 *       toRow: (trip: Trip) => ({ day: trip.day, km: trip.km }),
 *       fromRow: (row): Content<Trip> => ({ day: row.day, km: row.km }),
 *     });
 *
 * `merge` is for documents with a list inside to which two devices may add while offline.
 */
export function createSyncedStore<
  T extends Stamped,
  Table extends SyncedTable,
  Given extends OwnColumns<Table>,
>(store: {
  key: string;
  table: Table;
  toRow: (document: T) => Only<OwnColumns<Table>, Given>;
  fromRow: (row: Tables[Table]['Row']) => Content<T>;
  merge?: (earlier: T, later: T) => T;
}): SyncedStore<T> {
  // The rows that come from a table have its columns.
  const kind = store as unknown as DocumentKind<T>;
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
      return registerSyncer(kind.key, (client, userId) => syncDocs({ kind, list, account }, client, userId));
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
  save: closed,
  saveMany: closed,
  update: closed,
  saveDerived: closed,
  remove: closed,
  removeMany: closed,
  restore: closed,
  replaceAll: closed,
};

type Tables = Database['public']['Tables'];

/** Columns that every synced table has, filled in by the store and the backend. */
interface CommonColumns {
  id: string;
  user_id: string;
  deleted: boolean;
  created_at: number;
  updated_at: number;
  synced_at: number;
}

type SyncedTable = {
  [Name in keyof Tables]: Tables[Name]['Row'] extends CommonColumns ? Name : never;
}[keyof Tables];

type OwnColumns<Table extends SyncedTable> = Omit<Tables[Table]['Insert'], keyof CommonColumns>;

/** Refuses columns that the table does not have. */
type Only<Columns, Given> = Given & { [Other in Exclude<keyof Given, keyof Columns>]: never };
