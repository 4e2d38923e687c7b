import { startTransition, useCallback, useEffect, useMemo, useState, type PropsWithChildren } from 'react';

import { createBreath } from '@/lib/data/breath';
import { timeOf } from '@/lib/format/dates';
import { useNow } from '@/lib/format/useNow';

import { lifeOf } from './lifeOf';
import type { LifeRecords } from './lifeRecords';
import type { Life } from './records';
import { LifeContext } from './useLife';
import { useLifeRecords } from './useLifeRecords';

/** Changes often follow each other: it is worked out anew when so many milliseconds have passed without one. */
const PAUSE = 300;

/**
 * Works out the day for the screens that show it, while there are any. It takes its time for that: no change waits for
 * it, and no touch. Until it is done, the day before the change stays.
 */
export function LifeProvider({ children }: PropsWithChildren) {
  const records = useLifeRecords();
  const [known, show] = useState<{ life: Life; from: LifeRecords } | null>(null);
  const [watchers, setWatchers] = useState(0);
  const isWatched = watchers > 0;
  const now = timeOf(new Date(useNow()));
  const slot = known?.life.input.freeSlot;
  const isPast = slot?.date === records?.today && (slot?.time ?? now) < now;
  const isNew = known?.from !== records || isPast;

  useEffect(() => {
    if (!records || !isWatched || !isNew) return;
    let isOver = false;
    const breath = createBreath();
    const goOn = () => (isOver ? NEVER : breath());
    const timer = setTimeout(
      async () => {
        const life = await lifeOf(records, timeOf(new Date()), goOn);
        if (!isOver) startTransition(() => show({ life, from: records }));
      },
      known ? PAUSE : 0,
    );
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [records, isWatched, isNew, known]);

  const watch = useCallback(() => {
    setWatchers((count) => count + 1);
    return () => setWatchers((count) => count - 1);
  }, []);
  // What was found before an area was locked must not show one moment longer.
  const isSecret = records?.locked.some((area) => !known?.from.locked.includes(area));
  const life = known && !isSecret ? known.life : null;
  const value = useMemo(() => ({ life, watch }), [life, watch]);
  return <LifeContext value={value}>{children}</LifeContext>;
}

/** Work that waits for it ends there. */
const NEVER = new Promise<never>(() => undefined);
