import { createContext, useCallback, useContext, useEffect, useId, useState, type ReactNode } from 'react';

type Stage = {
  /** What floats above everything: the toast and the celebration. */
  floating: ReactNode;
  /** The sheet or dialog that was opened last; none while the app's own screen is on top. */
  top: string | undefined;
  enter: (outlet: string) => () => void;
};

export const StageContext = createContext<Stage | null>(null);

/**
 * Keeps toasts above the floating button of a tab, which stands higher than elsewhere. Who raises them is not drawn anew
 * for each toast.
 */
export const RaiseContext = createContext<(raised: boolean) => void>(() => undefined);

/** Stands in each sheet and dialog, which would cover what floats above the screen: the one on top draws it. */
export function Outlet() {
  const stage = useContext(StageContext);
  const id = useId();
  const enter = stage?.enter;
  useEffect(() => enter?.(id), [enter, id]);
  return stage?.top === id ? stage.floating : null;
}

/** Of the screen that draws a panel: it stays awake for as long as the panel is there, or could not take it away. */
export const AwakeContext = createContext<Stage['enter'] | null>(null);

export function useAwakeScreen() {
  const enter = useContext(AwakeContext);
  const id = useId();
  useEffect(() => enter?.(id), [enter, id]);
}

export function useRaisedToasts(raised: boolean) {
  const raise = useContext(RaiseContext);
  useEffect(() => raise(raised), [raise, raised]);
}

export function useOutlets(): Pick<Stage, 'top' | 'enter'> {
  const [outlets, setOutlets] = useState<string[]>([]);
  const enter = useCallback((id: string) => {
    setOutlets((open) => [...open, id]);
    return () => setOutlets((open) => open.filter((other) => other !== id));
  }, []);
  return { top: outlets.at(-1), enter };
}
