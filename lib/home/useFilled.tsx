import { useEffect, useState } from 'react';

import { useLife } from '@/lib/life/useLife';
import { useInsights } from '@/lib/negocio/insights/useInsights';

/** The figures come a moment after the records. Should they fail, or take long, a home does not wait for them. */
const PATIENCE = 2000;

/**
 * Whether a home can show all that it has, from then on for good. What comes earlier would be pushed away by what comes
 * later, from under the finger. `isRead` says that the records are there.
 */
export function useFilled(isRead: boolean): boolean {
  const life = useLife();
  const insights = useInsights();
  const [isFilled, setFilled] = useState(false);
  const isKnown = isRead && life !== null && insights !== null;
  if (isKnown && !isFilled) setFilled(true);

  useEffect(() => {
    if (!isRead || isFilled) return;
    const timer = setTimeout(() => setFilled(true), PATIENCE);
    return () => clearTimeout(timer);
  }, [isRead, isFilled]);
  return isFilled;
}
