import {
  createContext,
  startTransition,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
  type PropsWithChildren,
} from 'react';

import { timeOf, type Time } from '@/lib/format/dates';
import { useNow } from '@/lib/format/useNow';

import { createBreath } from './breath';

/** Changes often follow each other: figures are made anew when so many milliseconds have passed without one. */
const PAUSE = 300;

/**
 * Figures over all records, made once for the screens that show them, while there are any. They take their time: no
 * change waits for them, and no touch. Until they are done, those from before the change stay.
 *
 * `useRecords` gives the same object until something in it changes, and null until all is read from the device. `make`
 * awaits its second argument between its steps. `isPast` tells of figures that time alone has made wrong.
 */
export function createFigures<Records, Figures>(
  useRecords: () => Records | null,
  make: (records: Records, breath: () => Promise<void>) => Promise<Figures>,
  isPast: (figures: Figures, now: Time) => boolean = () => false,
) {
  const Context = createContext<{ figures: Figures | null; watch: () => () => void }>({
    figures: null,
    watch: () => () => undefined,
  });

  function Provider({ children }: PropsWithChildren) {
    const records = useRecords();
    const [made, show] = useState<{ figures: Figures; from: Records } | null>(null);
    const [watchers, setWatchers] = useState(0);
    const isWatched = watchers > 0;
    const now = timeOf(new Date(useNow()));
    const isOld = !made || made.from !== records || isPast(made.figures, now);

    useEffect(() => {
      if (!records || !isWatched || !isOld) return;
      let isOver = false;
      const breath = createBreath();
      const timer = setTimeout(
        async () => {
          const figures = await make(records, () => (isOver ? NEVER : breath()));
          if (!isOver) startTransition(() => show({ figures, from: records }));
        },
        made ? PAUSE : 0,
      );
      return () => {
        isOver = true;
        clearTimeout(timer);
      };
    }, [records, isWatched, isOld, made]);

    const watch = useCallback(() => {
      setWatchers((count) => count + 1);
      return () => setWatchers((count) => count - 1);
    }, []);
    const figures = made?.figures ?? null;
    const value = useMemo(() => ({ figures, watch }), [figures, watch]);
    return <Context value={value}>{children}</Context>;
  }

  /** Null until they were made for the first time. */
  function use(): Figures | null {
    const { figures, watch } = useContext(Context);
    // A screen that nobody sees gives up its layout effects, and others only when it closes.
    useLayoutEffect(watch, [watch]);
    return figures;
  }

  return { Provider, use };
}

/** Work that waits for it ends there. */
const NEVER = new Promise<never>(() => undefined);
