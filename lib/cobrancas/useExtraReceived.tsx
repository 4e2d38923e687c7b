import { useCallback, useMemo } from 'react';

import { packages } from '@/lib/clientes/pacotes/stores';
import type { Day } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';

import { club } from './clube/stores';
import { paidAheadIn } from './paidAhead';
import { giftCards } from './vales/stores';

/** What packages, gift cards and the club brought in on a day or in a month. */
export function useExtraIn(): (period: Day | Month) => number {
  const [sold, cards, members] = [packages.use().items, giftCards.use().items, club.use().items];
  return useCallback(
    (period) => paidAheadIn({ packages: sold, gifts: cards, club: members }, period),
    [sold, cards, members],
  );
}

export function useExtraReceived(month: Month): number {
  const extraIn = useExtraIn();
  return useMemo(() => extraIn(month), [extraIn, month]);
}
