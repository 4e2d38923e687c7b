import {
  createContext,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
  useSyncExternalStore,
  type PropsWithChildren,
} from 'react';
import { LayoutAnimation } from 'react-native';

import { useAccount, type Account } from '@/lib/data/account';
import { useSync, type SyncState } from '@/lib/data/sync/useSync';
import { reduceMotion } from '@/lib/theme/motion';
import { useToast } from '@/lib/toast/useToast';

import { createActions, type Actions } from './actions';
import { agendaChanged, agendaOpened } from './agendaServices';
import { createLiveLists, type ListState } from './liveLists';
import { createOperations } from './operations';
import { createStore } from './store';

import type { Client } from './';

/** Clients and appointments, and what can be done with them. */
export interface Data extends ListState, Actions, SyncState {
  clientById(id: string): Client | undefined;
  /** Syncs, and reads everything from the device again. */
  refresh(): Promise<void>;
}

/** Holds the clients and appointments of the account in place, and keeps them in step with the backend. */
export function DataProvider({ children }: PropsWithChildren) {
  const account = useAccount();
  return account ? <Opened account={account}>{children}</Opened> : children;
}

function Opened({ account, children }: PropsWithChildren<{ account: Account }>) {
  const { show } = useToast();
  const [{ store, lists }] = useState(() => {
    const store = createStore(account);
    return { store, lists: createLiveLists(store) };
  });
  const [failure, setFailure] = useState<Error | null>(null);
  const state = useSyncExternalStore(lists.subscribe, lists.state);
  const sync = useSync(account, store, state.ready);
  const actions = useMemo(() => createActions(createOperations(store), show), [store, show]);

  // Before the effects of all providers below: the first screen waits for these lists, not for theirs.
  useLayoutEffect(() => {
    const stop = lists.subscribe((changes) => {
      if (changes) agendaChanged(changes.appointments, lists.state());
      if (!reduceMotion()) LayoutAnimation.configureNext(FADE);
    });
    lists.load().then(() => agendaOpened(lists.state()), setFailure);
    return stop;
  }, [lists]);

  const byId = useMemo(() => new Map(state.clients.map((client) => [client.id, client])), [state.clients]);
  const value = useMemo<Data>(
    () => ({
      ...state,
      ...sync,
      ...actions,
      clientById: (id) => byId.get(id),
      async refresh() {
        await sync.sync();
        await lists.load();
      },
    }),
    [state, sync, actions, byId, lists],
  );

  // An empty list in its place would look like lost data.
  if (failure) throw failure;
  return <DataContext value={value}>{children}</DataContext>;
}

const FADE = LayoutAnimation.create(180, 'easeInEaseOut', 'opacity');

/** Until someone has signed in the lists never get ready, and nothing can be changed. */
const closed = async (): Promise<never> => {
  throw new Error('No records are open: the provider is missing, or nobody has signed in');
};
const DataContext = createContext<Data>({
  ready: false,
  clients: [],
  appointments: [],
  lastSync: null,
  pendingCount: 0,
  live: 'off',
  clientById: () => undefined,
  sync: closed,
  refresh: closed,
  saveClient: closed,
  saveClients: closed,
  deleteClient: closed,
  saveAppointment: closed,
  updateAppointment: closed,
  saveDerivedAppointments: closed,
  deleteAppointment: closed,
  setStatus: closed,
  setPayment: closed,
  loadSample: closed,
  clearSample: closed,
  importAll: closed,
  wipeAll: closed,
});

export const useData = (): Data => useContext(DataContext);
