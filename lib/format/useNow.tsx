import { useEffect, useState } from 'react';

import { today } from './dates';

const EVERY = 30_000;

/** The moment, renewed every half minute. */
export const useNow = (): number => useReading(Date.now);

/** The day, also for a screen that stays open past midnight. */
export const useToday = (): string => useReading(today);

function useReading<Value extends number | string>(read: () => Value): Value {
  const [value, setValue] = useState(read);
  useEffect(() => {
    const timer = setInterval(() => setValue(read), EVERY);
    return () => clearInterval(timer);
  }, [read]);
  return value;
}
