import { useEffect, useRef } from 'react';
import { Platform, type View } from 'react-native';

/**
 * Brings what has just appeared into view: below a long list nobody would see it. "nearest" scrolls as little as it
 * can, "start" up to the beginning. For the browser, where clients are.
 */
export function useIntoView(block: 'nearest' | 'start' | null) {
  const view = useRef<View>(null);
  useEffect(() => {
    const element: unknown = view.current;
    if (!block || Platform.OS !== 'web' || !(element instanceof HTMLElement)) return;
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    element.scrollIntoView?.({ block, behavior: isStill ? 'auto' : 'smooth' });
  }, [block]);
  return view;
}
