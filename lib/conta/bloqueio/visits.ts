import type { WorkArea } from '@/lib/theme/areas';

import { needsUnlock, type AreaLockState } from './areaLock';

type Moments = Partial<Record<WorkArea, number>>;

/** Where the person has been since the sign-in. Never stored: after a start every locked area asks again. */
export interface Visits {
  /** The area of the screen that shows; null for a screen of no area. */
  here: WorkArea | null;
  /** When each area was last unlocked, and when it was left after that. */
  opened: Moments;
  left: Moments;
}

export const NO_VISITS: Visits = { here: null, opened: {}, left: {} };

/** Another screen shows. An area that still lets people in is open again. */
export function enter(visits: Visits, state: AreaLockState, area: WorkArea | null, at: number): Visits {
  const left = { ...visits.left };
  // Who turns away from a closed door was not inside: the time counts on from when the area was really left.
  if (visits.here && !gatedArea(state, visits, at)) left[visits.here] = at;
  if (area && !needsUnlock(state, area, visits.opened[area], left[area], at)) delete left[area];
  return { ...visits, here: area, left };
}

/** The app goes to the background. Coming back changes nothing: the time counts from the first departure. */
export function leaveApp(visits: Visits, at: number): Visits {
  const { here, left } = visits;
  return here === null || left[here] !== undefined ? visits : { ...visits, left: { ...left, [here]: at } };
}

export function unlock({ here, opened, left }: Visits, area: WorkArea, at: number): Visits {
  const { [area]: _, ...others } = left;
  return { here, opened: { ...opened, [area]: at }, left: others };
}

/** The area that has to be unlocked before its screen may show. */
export function gatedArea(state: AreaLockState, { here, opened, left }: Visits, at: number): WorkArea | null {
  return here !== null && needsUnlock(state, here, opened[here], left[here], at) ? here : null;
}

/** Would the area ask if it was entered now? */
export function isAreaLocked(state: AreaLockState, visits: Visits, area: WorkArea, at: number): boolean {
  const left = visits.left[area] ?? (area === visits.here ? undefined : at);
  return needsUnlock(state, area, visits.opened[area], left, at);
}
