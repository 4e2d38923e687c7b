import { useMemo } from 'react';

import { useAgenda } from '@/lib/data/records/DataProvider';
import { iso } from '@/lib/format/dates';
import { useMinute } from '@/lib/format/useNow';

import { useStatusSetter } from '../atendimento/useStatusSetter';
import { arrivalQueue, dayCounts, dayItems, inService, nextUp } from '../dayItems';
import { activeQueue } from '../fila/queue';
import { useQueue } from '../fila/stores';

/** Today as it stands at the front desk, from minute to minute and past midnight. */
export function usePanelDay() {
  const now = useMinute();
  const day = iso(new Date(now));
  const { appointments, clients, covers } = useAgenda();
  const { items: walkIns } = useQueue();
  const setStatus = useStatusSetter();
  const items = useMemo(() => dayItems(appointments, clients, day, now), [appointments, clients, day, now]);
  const queue = useMemo(() => activeQueue(walkIns, now), [walkIns, now]);
  const next = nextUp(items);
  return {
    now,
    day,
    items,
    /** Whether those of today are there at all. */
    isRead: covers(day),
    counts: dayCounts(items),
    serving: inService(items),
    next,
    arrivals: arrivalQueue(items, next),
    /** Who waits without an appointment. */
    queue,
    setStatus,
  };
}

export type PanelDay = ReturnType<typeof usePanelDay>;
