import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';

import { useFabOpening } from '@/components/ui/fabRoom';

/** Opens each `place` at its own height; what happens there later moves nothing under the finger. */
export function useOpeningScroll(place: string, y: number) {
  const scroller = useRef<ScrollView>(null);
  const opened = useRef('');
  const openFab = useFabOpening();
  const open = useEffectEvent(() => {
    openFab(y);
    scroller.current?.scrollTo({ y, animated: false });
  });

  useLayoutEffect(() => {
    // A tab that is seen again runs this anew, and stays where it was scrolled to.
    if (opened.current === place) return;
    open();
    // A phone gives new content its height a moment later.
    const timer = setTimeout(() => {
      open();
      opened.current = place;
    }, 30);
    return () => clearTimeout(timer);
  }, [place]);

  return scroller;
}
