import type { WorkArea } from '@/lib/theme/areas';

import { needsUnlock, type AreaLockState } from './areaLock';

type Moments = Partial<Record<WorkArea, number>>;

/** Where the person has been since the sign-in. Never stored: after a start every locked area asks again. */
export interface Visits {
  /** The areas whose records the screen on show holds. */
  here: WorkArea[];
  /** When each area was last unlocked, and when it was left after that. */
  opened: Moments;
  left: Moments;
}

export const NO_VISITS: Visits = { here: [], opened: {}, left: {} };

const asks = (state: AreaLockState, { opened, left }: Visits, area: WorkArea, at: number): boolean =>
  needsUnlock(state, area, opened[area], left[area], at);

/** Another screen shows. An area that still lets people in is open again. */
export function enter(visits: Visits, state: AreaLockState, areas: WorkArea[], at: number): Visits {
  const left = { ...visits.left };
  // Who turns away from a closed door was not inside: the time counts on from when the area was really left.
  for (const area of visits.here)
    if (!areas.includes(area) && !asks(state, visits, area, at)) left[area] = at;
  for (const area of areas)
    if (!visits.here.includes(area) && !asks(state, visits, area, at)) delete left[area];
  return { ...visits, here: areas, left };
}

/** The app goes to the background. Coming back changes nothing: the time counts from the first departure. */
export function leaveApp(visits: Visits, at: number): Visits {
  const now = Object.fromEntries(visits.here.map((area) => [area, at]));
  return { ...visits, left: { ...now, ...visits.left } };
}

export function unlock({ here, opened, left }: Visits, area: WorkArea, at: number): Visits {
  const { [area]: _, ...others } = left;
  return { here, opened: { ...opened, [area]: at }, left: others };
}

/** The next area that has to be unlocked before the screen may show. */
export const gatedArea = (state: AreaLockState, visits: Visits, at: number): WorkArea | null =>
  visits.here.find((area) => asks(state, visits, area, at)) ?? null;

/** Would the area ask if it was entered now? */
export function isAreaLocked(state: AreaLockState, visits: Visits, area: WorkArea, at: number): boolean {
  const left = visits.left[area] ?? (visits.here.includes(area) ? undefined : at);
  return needsUnlock(state, area, visits.opened[area], left, at);
}
