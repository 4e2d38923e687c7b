import { useState } from 'react';

import { monthOf, type Month } from './months';
import { useToday } from './useNow';

/** The month that a screen shows: the running one, also after a night on the first, until another is chosen. */
export function useMonth(): [month: Month, choose: (month: Month) => void] {
  const running = monthOf(useToday());
  const [other, setOther] = useState<Month | null>(null);
  return [other ?? running, (month) => setOther(month === running ? null : month)];
}
