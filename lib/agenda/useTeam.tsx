import { useMemo } from 'react';

import { team } from '@/lib/loja/stores';

import type { Team } from './team';

/** Who works beside the professional today. */
export function useTeam(): Team {
  const { items } = team.use();
  return useMemo(() => new Set(items.filter(({ active }) => active).map(({ id }) => id)), [items]);
}
