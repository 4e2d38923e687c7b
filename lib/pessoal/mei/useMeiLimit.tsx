import { useToday } from '@/lib/format/useNow';

import { usePessoal } from '../PessoalProvider';
import { useMeiRevenue } from '../useMonths';

import { effectiveMeiLimit } from './limit';
import { meiLimitStatus, type MeiLimitStatus, type MeiRevenue } from './revenue';

const NOTHING_YET: MeiRevenue = { services: 0, store: 0, other: 0, total: 0 };

interface YearOfMei {
  year: number;
  revenue: MeiRevenue;
  status: MeiLimitStatus;
}

/** This year of a MEI against the limit in force. */
export function useMeiLimit(): YearOfMei {
  const { meiLimit } = usePessoal().settings;
  const today = useToday();
  const year = Number(today.slice(0, 4));
  const revenue = useMeiRevenue(year) ?? NOTHING_YET;
  return { year, revenue, status: meiLimitStatus(revenue.total, effectiveMeiLimit(meiLimit, year), today) };
}
