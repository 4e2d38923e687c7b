import { useEffect, useState } from 'react';

import { today } from './dates';

const EVERY = 30_000;

/** The moment, renewed every half minute. */
export const useNow = (): number => useReading(Date.now);

/** The beginning of the minute, for a clock that people look at. */
export const useMinute = (): number => useReading(minute, 1_000);

/** The day, also for a screen that stays open past midnight. */
export const useToday = (): string => useReading(today);

const minute = (): number => Math.floor(Date.now() / 60_000) * 60_000;

function useReading<Value extends number | string>(read: () => Value, every = EVERY): Value {
  const [value, setValue] = useState(read);
  useEffect(() => {
    const timer = setInterval(() => setValue(read), every);
    return () => clearInterval(timer);
  }, [read, every]);
  return value;
}
