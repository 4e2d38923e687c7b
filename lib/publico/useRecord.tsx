import { useCallback, useEffect, useState } from 'react';

import { isNetErr } from '@/lib/data/sync/netError';

/** What a client page has of its record; null when there is none at its address. */
type PageRecord<Found> = 'loading' | 'offline' | { found: Found | null };

/** Loads the record of a page. `load` has to stay the same function for the same address. */
export function useRecord<Found>(load: () => Promise<Found | null>) {
  const [record, setRecord] = useState<PageRecord<Found>>('loading');
  const [tries, setTries] = useState(0);

  useEffect(() => {
    let current = true;
    const show = (next: PageRecord<Found>) => current && setRecord(next);
    load().then(
      (found) => show({ found }),
      (error: unknown) => show(isNetErr(error) ? 'offline' : { found: null }),
    );
    return () => {
      current = false;
    };
  }, [load, tries]);

  const retry = useCallback(() => {
    setRecord('loading');
    setTries((count) => count + 1);
  }, []);
  const replace = useCallback((found: Found | null) => setRecord({ found }), []);
  const found = typeof record === 'object' ? record.found : null;
  return { record, found, retry, replace };
}
