/*
 * Gathers the records, the shop's day and its low stock into one summary per work area.
 */
import { useMoney } from '@/lib/format/useMoney';
import type { Life } from '@/lib/life/records';
import { useLowStock } from '@/lib/loja/useLowStock';
import { useSalesDay } from '@/lib/loja/useSalesDay';
import type { WorkArea } from '@/lib/theme/areas';

import { householdSummary, servicesSummary, shopSummary, type AreaSummary } from './areaSummary';

/** What each area has to say; null while its figures are worked out. */
export function useAreaSummaries(life: Life | null): Record<WorkArea, AreaSummary | null> {
  const money = useMoney();
  const day = useSalesDay();
  const low = useLowStock();
  // `pessoal` and `servicos` wait for `life`, `loja` for `day`, so one area can speak while
  // another is still null. Low stock holds nothing back; its length is just passed on.
  return {
    pessoal: life && householdSummary(life, money),
    servicos: life && servicesSummary(life, money),
    loja: day && shopSummary(day, low.length, money),
  };
}
