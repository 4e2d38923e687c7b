/*
 * Joins the life records and the shop's lists into the one object that the assistant reads,
 * rebuilt when either changes.
 */
import { useMemo } from 'react';

import { useLists } from '@/lib/data/stores';
import { openRecords } from '@/lib/life/lifeRecords';
import { useLifeRecords } from '@/lib/life/useLifeRecords';

import type { AssistantContext } from './records';

/** What the assistant may speak of now. Null until all was read from the device. */
export function useAssistantContext(): AssistantContext | null {
  const records = useLifeRecords();
  const shop = useLists('products', 'moves', 'team', 'quotes');
  return useMemo(() => {
    if (!records || !shop.ready) return null;
    const { appointments, ...open } = openRecords(records);
    // Order matters: the empty products and moves of a locked 'loja' must follow `...shop`, which
    // would otherwise put the real lists back.
    return {
      ...open,
      ...shop,
      ...(records.locked.includes('loja') && { products: [], moves: [] }),
      appts: appointments,
      monthlyGoal: open.profile.monthlyGoal ?? null,
    };
  }, [records, shop]);
}
