import {
  createContext,
  useCallback,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
  useSyncExternalStore,
  type PropsWithChildren,
} from 'react';
import { LayoutAnimation } from 'react-native';

import { agendaChanged, agendaOpened } from '@/lib/agenda/followAgenda';
import { useAccount, type Account } from '@/lib/data/account';
import { ArrivingContext, SyncContext, type SyncRun } from '@/lib/data/sync/syncState';
import { useSync } from '@/lib/data/sync/useSync';
import { today, type Day } from '@/lib/format/dates';
import { reduceMotion } from '@/lib/theme/motion';
import { useToast } from '@/lib/toast/useToast';

import { createActions, type Actions } from './actions';
import { createLiveLists, EMPTY, type ShownLists } from './liveLists';
import { createOperations } from './operations';
import { overruledText } from './saidOfVisit';
import { createStore } from './store';

import type { Appointment } from './';

/** What can be done with clients and appointments. */
export interface DataOperations extends Actions {
  /** The lists as they are at this moment, for a change that builds on them. */
  current(): ShownLists;
  /** Brings device and backend together now. A run that is going on is followed by another. */
  sync(): Promise<SyncRun>;
  /** Syncs, and reads everything from the device again. */
  refresh(): Promise<void>;
}

export interface Data extends ShownLists, DataOperations {
  /** False until all records were read from the device: the lists are empty until then. */
  ready: boolean;
}

export interface Agenda extends ShownLists {
  /** Whether the visits of a day are there; later, those of every day are. */
  covers(day: Day): boolean;
}

/**
 * All clients and appointments, and what can be done with them. Who uses it is drawn anew when any record changes;
 * the operations stay the same.
 */
export const useData = (): Data => useContext(DataContext);

/** What can be done with the records, for buttons and forms that show none of them: they are never drawn anew. */
export const useOperations = (): DataOperations => useContext(OperationsContext);

/**
 * The same lists for a screen that shows days: those around today are there at once, years of others a moment later.
 * Not for figures over all visits, nor for a whole client book: these wait for `ready` of `useData()`.
 */
export const useAgenda = (): Agenda => useContext(AgendaContext);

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
  const { all, agenda } = useSyncExternalStore(lists.subscribe, lists.state);
  const onOverruled = useCallback(
    (visit: Appointment) => {
      const name = lists.state().all.clientById(visit.clientId)?.name;
      show(overruledText(visit, name), { about: visit.id });
    },
    [lists, show],
  );
  const { state, arriving, sync } = useSync(account, store, all.ready, onOverruled);

  const operations = useMemo<DataOperations>(() => {
    const refresh = async () => {
      await sync();
      await lists.load(today());
    };
    const current = () => lists.state().all;
    return { ...createActions(createOperations(store), show), current, sync, refresh };
  }, [store, lists, show, sync]);
  const data = useMemo(() => ({ ...all, ...operations }), [all, operations]);

  // Before the effects of all providers below: the first screen waits for these lists, not for theirs.
  useLayoutEffect(() => {
    const stop = lists.subscribe((changes) => {
      if (changes) agendaChanged(changes.appointments, lists.state().all);
      if (!reduceMotion()) LayoutAnimation.configureNext(FADE);
    });
    lists.load(today()).then(() => agendaOpened(lists.state().all), setFailure);
    return stop;
  }, [lists]);

  // An empty list in its place would look like lost data.
  if (failure) throw failure;
  return (
    <OperationsContext value={operations}>
      <SyncContext value={state}>
        <ArrivingContext value={arriving}>
          <AgendaContext value={agenda}>
            <DataContext value={data}>{children}</DataContext>
          </AgendaContext>
        </ArrivingContext>
      </SyncContext>
    </OperationsContext>
  );
}

const FADE = LayoutAnimation.create(180, 'easeInEaseOut', 'opacity');

/** Until someone has signed in the lists never get ready, and nothing can be changed. */
const closed = async (): Promise<never> => {
  throw new Error('No records are open: the provider is missing, or nobody has signed in');
};
const CLOSED: DataOperations = {
  ...createActions(createOperations({ change: closed, changeTogether: closed }), () => undefined),
  current: () => EMPTY,
  sync: closed,
  refresh: closed,
};

const OperationsContext = createContext(CLOSED);
const DataContext = createContext<Data>({ ready: false, ...EMPTY, ...CLOSED });
const AgendaContext = createContext<Agenda>({ covers: () => false, ...EMPTY });
