import { useLayoutEffect, useSyncExternalStore } from 'react';

import { createListeners } from '@/lib/data/listeners';

/**
 * Whether the app is held on the screen that it shows, because strangers stand before it. Then nothing leads away: who
 * offers a way elsewhere over all screens, be it a banner, a toast or a link from outside, asks here first.
 */
export const isHeld = (): boolean => held;

export const useHeld = (): boolean => useSyncExternalStore(listen, isHeld, isHeld);

let held = false;
const { listen, tell } = createListeners();

/** For the screen that holds the app, as long as it is there. */
export function useHolding(on: boolean): void {
  useLayoutEffect(() => {
    if (!on) return;
    const set = (next: boolean) => {
      held = next;
      tell();
    };
    set(true);
    return () => set(false);
  }, [on]);
}
