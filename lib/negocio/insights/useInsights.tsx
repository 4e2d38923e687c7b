import { useMemo } from 'react';

import { openingOf } from '@/lib/agenda/team';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { createFigures } from '@/lib/data/createFigures';
import { useData } from '@/lib/data/records/DataProvider';
import { useLists } from '@/lib/data/stores';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';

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

const READ = ['products', 'moves', 'sales', 'team', 'txs', 'budgets', 'accounts', 'bills', 'goals'] as const;

/** The same object until a list changes, or the day. */
function useInput(): InsightInput | null {
  const today = useToday();
  const { clients, appointments: appts, ready } = useData();
  const { profile } = useProfile();
  const { services } = profile;
  const { hours, timeOff } = openingOf(profile);
  const lists = useLists(...READ);
  return useMemo(
    () =>
      ready && lists.ready
        ? { today, clients, appts, services, hours, timeOff, ...lists, members: lists.team }
        : null,
    [today, clients, appts, services, hours, timeOff, ready, lists],
  );
}
