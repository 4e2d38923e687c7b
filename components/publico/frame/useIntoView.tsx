import { useEffect, useRef } from 'react';
import { Platform, type View } from 'react-native';

/**
 * Brings what has just appeared into view: below a long list nobody would see it. "nearest" scrolls as little as it
 * can. "start" is for what takes the place of the page: it scrolls up to the beginning and brings the focus there,
 * which went with the button pressed. Another `reason` brings it there again. For the browser, where clients are.
 */
export function useIntoView(block: 'nearest' | 'start' | null, reason?: unknown) {
  const view = useRef<View>(null);
  useEffect(() => {
    const element: unknown = view.current;
    if (!block || Platform.OS !== 'web' || !(element instanceof HTMLElement)) return;
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    element.scrollIntoView?.({ block, behavior: isStill ? 'auto' : 'smooth' });
    if (block !== 'start') return;
    element.tabIndex = -1;
    element.style.outline = 'none'; // nothing to press
    element.focus({ preventScroll: true });
  }, [block, reason]);
  return view;
}
