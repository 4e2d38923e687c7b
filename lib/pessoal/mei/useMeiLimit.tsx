import { useToday } from '@/lib/format/useNow';

import { usePessoal } from '../PessoalProvider';
import { useMeiRevenue } from '../useMonths';

import { effectiveMeiLimit } from './limit';
import { meiLimitStatus, type MeiLimitStatus, type MeiRevenue } from './revenue';

interface YearOfMei {
  year: number;
  revenue: MeiRevenue;
  status: MeiLimitStatus;
}

/** This year of a MEI against the limit in force; null until what came in is known. */
export function useMeiLimit(): YearOfMei | null {
  const { meiLimit } = usePessoal().settings;
  const today = useToday();
  const year = Number(today.slice(0, 4));
  const revenue = useMeiRevenue(year);
  if (!revenue) return null;
  return { year, revenue, status: meiLimitStatus(revenue.total, effectiveMeiLimit(meiLimit, year), today) };
}
