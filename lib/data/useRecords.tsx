import { useMemo } from 'react';

import { allRecords, type AllRecords } from './allRecords';
import { useOperations } from './records/DataProvider';
import { useStores } from './stores';

/** All records as they are, and the one way to change several of them together. Who uses it is never drawn anew. */
export function useRecords(): AllRecords {
  const stores = useStores();
  const visits = useOperations();
  return useMemo(() => allRecords(stores, visits), [stores, visits]);
}
