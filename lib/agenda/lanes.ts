import type { DayItem } from './dayItems';
import { durOf, startOf } from './timeline';

/** Where a visit stands among those that overlap with it: the lane from the left, and how many there are. */
export interface Lane {
  lane: number;
  of: number;
}

/**
 * Puts visits that overlap side by side. Those that overlap through a chain of others share one width, so that a lane
 * runs straight down through the whole group.
 */
export function lanes(items: readonly DayItem[]): Map<string, Lane> {
  const places: { id: string; lane: number; group: number[] }[] = [];
  let groupEnd = -1;
  /** When each lane of the current group is free again. */
  let group: number[] = [];

  for (const item of [...items].sort((a, b) => startOf(a) - startOf(b))) {
    const start = startOf(item);
    const end = start + durOf(item);
    if (start >= groupEnd) group = [];
    const free = group.findIndex((laneEnd) => laneEnd <= start);
    const lane = free >= 0 ? free : group.length;
    group[lane] = end;
    groupEnd = Math.max(groupEnd, end);
    places.push({ id: item.a.id, lane, group });
  }
  return new Map(places.map(({ id, lane, group }) => [id, { lane, of: group.length }]));
}
