import { useData } from '@/lib/data/DataProvider';

import { indexVisits, type VisitIndex } from './visits';

/** Who was here when, and comes when: ask it through `lastVisit` and `nextVisit`. All screens share one index. */
export const useVisits = (): VisitIndex => indexVisits(useData().appointments);
