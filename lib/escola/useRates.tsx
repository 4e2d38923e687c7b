import { useEffect, useState } from 'react';

import { loadCachedRates, refreshRates, type RatesSnapshot } from './rates';

/** The last known rates at once, and those of today a moment later. */
export function useRates(): { rates: RatesSnapshot; loading: boolean } {
  const [state, setState] = useState(() => ({ rates: loadCachedRates(), loading: true }));
  useEffect(() => {
    let isOpen = true;
    void refreshRates().then((rates) => isOpen && setState({ rates, loading: false }));
    return () => {
      isOpen = false;
    };
  }, []);
  return state;
}
