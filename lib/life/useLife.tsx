import { createContext, useContext, useLayoutEffect } from 'react';

import type { Life } from './records';

interface LifeForScreens {
  life: Life | null;
  /** Asks for it to be kept up to date. Gives the function that ends this. */
  watch: () => () => void;
}

/** The day at a glance, the same for all screens. Null until it was worked out for the first time. */
export function useLife(): Life | null {
  const { life, watch } = useContext(LifeContext);
  // A screen that nobody sees gives up its layout effects, and others only when it closes.
  useLayoutEffect(watch, [watch]);
  return life;
}

export const LifeContext = createContext<LifeForScreens>({ life: null, watch: () => () => undefined });
