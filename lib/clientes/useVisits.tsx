import { useData } from '@/lib/data/records/DataProvider';

import { indexVisits, type VisitIndex } from './visits';

/** Who was here when, and comes when. All screens share one index. */
export const useVisits = (): VisitIndex => indexVisits(useData().appointments);
