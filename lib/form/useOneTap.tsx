import { useRef } from 'react';

/** Longer than the pause within a double tap, in milliseconds. */
export const PAUSE = 400;

/** Does once for a double tap what counts anew with each press. */
export function useOneTap(act: () => unknown): () => unknown {
  const isDone = useRef(false);
  return () => {
    if (isDone.current) return undefined;
    isDone.current = true;
    setTimeout(() => (isDone.current = false), PAUSE);
    return act();
  };
}
