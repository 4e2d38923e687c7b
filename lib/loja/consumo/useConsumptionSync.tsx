import { useEffect, useEffectEvent, useRef } from 'react';

import { useAccount, type AccountKeys } from '@/lib/data/account';
import type { Appointment } from '@/lib/data/records';
import { today, type Day } from '@/lib/format/dates';
import { moves } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { consumptionMoves, diffConsumption } from './consumption';

/** Several changes in a row, such as those of a sync, are followed by one look. */
const BURST = 1500;

/** Keeps the stock in step with what the visits that are done have used up. */
export function useConsumptionSync(visits: readonly Appointment[], areRead: boolean): void {
  const account = useAccount();
  const { profile, known } = useProfile();
  const { ready, items, current, saveMany, removeMany } = moves.use();
  const { services } = profile;
  const start = useRef<Day | null>(null);

  const settle = useEffectEvent(() => {
    const isUsing = services.some(({ consumption = [] }) => consumption.length > 0);
    if (isUsing && account) start.current ??= firstDay(account.keys);
    // Once the last list is emptied, what it took comes back.
    if (!start.current) return;
    const moves = current();
    const wanted = consumptionMoves(visits, services, start.current, moves);
    const { add, remove } = diffConsumption(wanted, moves, start.current);
    saveMany(add);
    removeMany(remove);
  });

  const isReady = areRead && known && ready;
  useEffect(() => {
    if (!isReady) return;
    const timer = setTimeout(settle, BURST);
    return () => clearTimeout(timer);
  }, [isReady, visits, services, items.length]);
}

const SINCE = 'consumo_since';

/** The day on which a service first used a product: visits before it leave the stock alone. */
function firstDay(keys: AccountKeys): Day {
  const known = keys.get(SINCE);
  if (known) return known;
  const day = today();
  void keys.set(SINCE, day).catch(() => undefined);
  return day;
}
