import { useState } from 'react';

import { noteFault } from '@/lib/data/faults';

import type { ButtonProps } from './buttonLook';

/** Runs one piece of work at a time: a second press on a button must not save a second record. */
export function useBusy(): [busy: boolean, run: (work: () => Promise<unknown>) => Promise<void>] {
  const [busy, setBusy] = useState(false);
  const run = async (work: () => Promise<unknown>) => {
    if (busy) return;
    setBusy(true);
    try {
      await work();
    } catch (error) {
      noteFault(error); // the person has been told, and everything is as it was
    } finally {
      setBusy(false);
    }
  };
  return [busy, run];
}

/** The press of a button, and whether what it began still goes on. */
export function useWork(onPress: ButtonProps<never>['onPress']): [working: boolean, press: () => void] {
  const [working, run] = useBusy();
  const press = () => {
    const work = onPress();
    if (work instanceof Promise) void run(() => work);
  };
  return [working, press];
}
