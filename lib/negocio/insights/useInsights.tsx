import { useMemo } from 'react';

import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { createFigures } from '@/lib/data/createFigures';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { moves, products, sales, team } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { accounts, bills, budgets, goals, txs } from '@/lib/pessoal/stores';

import { insights, RULES } from './insights';
import type { InsightCard, InsightInput } from './records';

const figures = createFigures(useInput, async (input, breath) => {
  // Each rule keeps what it found, so the list costs nothing in the end.
  for (const rule of RULES) {
    await breath();
    rule(input);
  }
  return insights(input);
});

export const InsightsProvider = figures.Provider;

/** What the records show, the most important first. Null until it was worked out. Locked areas keep theirs to themselves. */
export function useInsights(): InsightCard[] | null {
  const cards = figures.use();
  const { isLocked } = useAreaLock();
  return cards && cards.filter(({ area, tellsOf = area }) => !isLocked(area) && !isLocked(tellsOf));
}

/** The same object until a list changes, or the day. */
function useInput(): InsightInput | null {
  const today = useToday();
  const { clients, appointments: appts, ready } = useData();
  const { services } = useProfile().profile;
  const shop = useShop();
  const household = useHousehold();
  return useMemo(
    () => (ready && shop && household ? { today, clients, appts, services, ...shop, ...household } : null),
    [today, clients, appts, services, ready, shop, household],
  );
}

function useShop() {
  const goods = products.use();
  const changes = moves.use();
  const sold = sales.use();
  const people = team.use();
  const isReady = [goods, changes, sold, people].every(({ ready }) => ready);
  return useMemo(
    () =>
      isReady
        ? { products: goods.items, moves: changes.items, sales: sold.items, members: people.items }
        : null,
    [isReady, goods.items, changes.items, sold.items, people.items],
  );
}

function useHousehold() {
  const entries = txs.use();
  const limits = budgets.use();
  const places = accounts.use();
  const due = bills.use();
  const plans = goals.use();
  const isReady = [entries, limits, places, due, plans].every(({ ready }) => ready);
  return useMemo(
    () =>
      isReady
        ? {
            txs: entries.items,
            budgets: limits.items,
            accounts: places.items,
            bills: due.items,
            goals: plans.items,
          }
        : null,
    [isReady, entries.items, limits.items, places.items, due.items, plans.items],
  );
}
