import {
  createContext,
  useCallback,
  useContext,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
  type PropsWithChildren,
} from 'react';

import { useData } from '@/lib/data/records/DataProvider';
import { same } from '@/lib/data/same';
import { useLists } from '@/lib/data/stores';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { useToday } from '@/lib/format/useNow';
import { enabledAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { liveEntries } from './liveEntries';
import type { MoneyRecords } from './records';

/** Gives the records of all areas to the hooks below, for the screens inside it. */
export function MoneyProvider({ children }: PropsWithChildren) {
  const records = useRecords();
  const [shelf] = useState(() => createShelf(records));
  useLayoutEffect(() => shelf.put(records), [shelf, records]);
  return (
    <RecordsContext value={records}>
      <ShelfContext value={shelf}>{children}</ShelfContext>
    </RecordsContext>
  );
}

/** The same object until something in it changes; null until all is there. Who uses it is drawn anew each time. */
export const useMoneyRecords = (): MoneyRecords | null => useContext(RecordsContext);

/**
 * What `make` works out of the records, such as `incomeOf` or `debtsOf`. Its screen is drawn anew only when that says
 * something else, and a hidden one waits until it is seen again. Null until all records were read from the device, and
 * on a new one until they have arrived: an amount of a part of them would look like an answer.
 *
 *   const owed = useSums(debtsOf);
 *   const received = useSums((records) => incomeOf(records, month).services.total);
 */
export function useSums<Sums>(make: (records: MoneyRecords) => Sums): Sums | null {
  const shelf = useContext(ShelfContext);
  const read = useMemo(() => remembered(shelf, make), [shelf, make]);
  const isShown = useRef(false);
  const look = useRef<() => void>(undefined);
  const subscribe = useCallback(
    (changed: () => void) => {
      look.current = changed;
      return shelf.subscribe(() => isShown.current && changed());
    },
    [shelf],
  );
  // A screen that nobody sees gives up its layout effects, and others only when it closes.
  useLayoutEffect(() => {
    isShown.current = true;
    look.current?.();
    return () => {
      isShown.current = false;
    };
  }, []);
  return useSyncExternalStore(subscribe, read);
}

/** Whether they are known. */
export const useSumsReady = (): boolean => useSums(isThere) ?? false;

const isThere = () => true;

function useRecords(): MoneyRecords | null {
  const today = useToday();
  const { areas: chosen } = useTheme().prefs;
  const areas = useMemo(() => enabledAreas({ areas: chosen }), [chosen]);
  const { clients, appointments, ready } = useData();
  const lists = useLists('packages', 'gifts', 'club', 'sales', 'txs', 'expenses');
  const isReady = useIsWhole(ready && lists.ready);
  const txs = useMemo(
    () => (isReady ? liveEntries(lists.txs, { ...lists, appointments }) : []),
    [isReady, lists, appointments],
  );
  return useMemo(
    () => (isReady ? { today, areas, clients, appointments, ...lists, txs } : null),
    [isReady, today, areas, clients, appointments, lists, txs],
  );
}

type Shelf = ReturnType<typeof createShelf>;

function createShelf(first: MoneyRecords | null) {
  let records = first;
  const readers = new Set<() => void>();
  return {
    get: () => records,
    put(next: MoneyRecords | null) {
      if (next === records) return;
      records = next;
      for (const tell of readers) tell();
    },
    subscribe(tell: () => void) {
      readers.add(tell);
      return () => void readers.delete(tell);
    },
  };
}

/** Makes the sums once for the same records, and gives the earlier ones as long as they say the same. */
function remembered<Sums>(shelf: Shelf, make: (records: MoneyRecords) => Sums): () => Sums | null {
  let from: MoneyRecords | null = null;
  let sums: Sums | null = null;
  return () => {
    const records = shelf.get();
    if (records !== from) {
      const next = records && make(records);
      if (!same(sums, next)) sums = next;
      from = records;
    }
    return sums;
  };
}

const RecordsContext = createContext<MoneyRecords | null>(null);
const ShelfContext = createContext(createShelf(null));
