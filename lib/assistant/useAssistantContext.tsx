import { useMemo } from 'react';

import { openRecords, type LifeRecords } from '@/lib/life/lifeRecords';
import { useLifeRecords } from '@/lib/life/useLifeRecords';
import type { Product, StockMove } from '@/lib/loja/records';
import { moves, products } from '@/lib/loja/stores';

import type { AssistantContext } from './records';

/** What the assistant may speak of now. Null until all was read from the device. */
export function useAssistantContext(): AssistantContext | null {
  const records = useLifeRecords();
  const goods = products.use();
  const stock = moves.use();
  const isReady = goods.ready && stock.ready;
  return useMemo(
    () => (records && isReady ? contextOf(records, goods.items, stock.items) : null),
    [records, isReady, goods.items, stock.items],
  );
}

function contextOf(records: LifeRecords, goods: Product[], stock: StockMove[]): AssistantContext {
  const { appointments, profile, ...open } = openRecords(records);
  const shop = records.locked.includes('loja')
    ? { products: [], moves: [] }
    : { products: goods, moves: stock };
  return {
    ...open,
    ...shop,
    appts: appointments,
    profile,
    monthlyGoal: profile.monthlyGoal ?? null,
  };
}
