import { useMemo } from 'react';

import { firstName, sortByName } from '@/lib/format/names';
import { team } from '@/lib/loja/stores';

import type { TimelineColumn } from '../DayTimeline';

/** A column for the professional and, in a business with a team, one for each member. */
export function useTeamColumns(): TimelineColumn[] {
  const { items } = team.use();
  return useMemo(() => {
    const members = sortByName(
      items.filter(({ active }) => active),
      ({ name }) => name,
    );
    return [
      { id: null, name: members.length > 0 ? 'Você' : '' },
      ...members.map(({ id, name }) => ({ id, name: firstName(name) })),
    ];
  }, [items]);
}
