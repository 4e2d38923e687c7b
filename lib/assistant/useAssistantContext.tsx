import { useMemo } from 'react';

import { openRecords, type LifeRecords } from '@/lib/life/lifeRecords';
import { useLifeRecords } from '@/lib/life/useLifeRecords';
import type { Product, StockMove } from '@/lib/loja/records';
import { moves, products } from '@/lib/loja/stores';
import type { Expense } from '@/lib/negocio/records';
import { expenses } from '@/lib/negocio/stores';

import type { AssistantContext } from './records';

/** What the assistant may speak of now. Null until all was read from the device. */
export function useAssistantContext(): AssistantContext | null {
  const records = useLifeRecords();
  const goods = products.use();
  const stock = moves.use();
  const spent = expenses.use();
  const isReady = goods.ready && stock.ready && spent.ready;
  return useMemo(
    () => (records && isReady ? contextOf(records, goods.items, stock.items, spent.items) : null),
    [records, isReady, goods.items, stock.items, spent.items],
  );
}

function contextOf(
  records: LifeRecords,
  goods: Product[],
  stock: StockMove[],
  spent: Expense[],
): AssistantContext {
  const { appointments, profile, ...open } = openRecords(records);
  const shop = records.locked.includes('loja')
    ? { products: [], moves: [] }
    : { products: goods, moves: stock };
  return {
    ...open,
    ...shop,
    expenses: records.locked.includes('servicos') ? [] : spent,
    appts: appointments,
    profile,
    monthlyGoal: profile.monthlyGoal ?? null,
  };
}
