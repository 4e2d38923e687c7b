import { useCallback, useMemo } from 'react';

import type { TimelineRange } from '@/lib/agenda/timeline';
import { MOST_LETTERS, useTheme } from '@/lib/theme/ThemeProvider';

export type Scale = (size: number) => number;

/** What places and sizes everything on a timeline. */
export interface Grid extends TimelineRange {
  f: Scale;
  /** Pixels per minute. */
  ppm: number;
  /** Minutes of a slot. */
  step: number;
}

/** Keeps its identity while nothing changes: the many slots are then drawn once. */
export function useGrid({ f, ppm, step, start, end }: Grid): Grid {
  return useMemo(() => ({ f, ppm, step, start, end }), [f, ppm, step, start, end]);
}

export const topOf = (minute: number, { start, ppm }: Grid): number => (minute - start) * ppm;

export const gutterOf = ({ f }: Grid): number => f(56);

/** The sizes of a timeline in the size of the texts around it, unrounded: a minute is less than two pixels tall. */
export function useTextScale(): Scale {
  const { fs, letters } = useTheme();
  const share = 100 * Math.min(1, MOST_LETTERS / letters);
  return useCallback((size) => fs(share * size) / 100, [fs, share]);
}
