import { createListeners } from '@/lib/data/listeners';
import { ALL_AREAS, type WorkArea } from '@/lib/theme/areas';

import { emptyLock, type AreaLockState } from './areaLock';
import { loadLock, saveLock } from './lockStore';
import { enter, gatedArea, isAreaLocked, leaveApp, NO_VISITS, unlock, type Visits } from './visits';

export interface LockSnapshot {
  state: AreaLockState;
  /** The area whose screen is asked for, and hidden until it is unlocked. */
  gated: WorkArea | null;
  /** The areas that would ask, as it was when somebody last came or went. */
  locked: WorkArea[];
}

/**
 * The area locks of who is signed in, from the sign-in to the next. Whether an area asks is looked at when something
 * happens, never by itself: nobody is shut out in the middle of a sentence.
 */
export function createUserLock(userId: string | null, clock: () => number = Date.now) {
  const { listen, tell } = createListeners();
  let visits: Visits = NO_VISITS;
  const lockedIn = (state: AreaLockState) =>
    ALL_AREAS.filter((area) => isAreaLocked(state, visits, area, clock()));
  const stored = userId ? loadLock(userId) : emptyLock();
  let shown: LockSnapshot = { state: stored, gated: null, locked: lockedIn(stored) };

  const look = (state = shown.state) => {
    const gated = gatedArea(state, visits, clock());
    const locked = lockedIn(state);
    if (state === shown.state && gated === shown.gated && `${locked}` === `${shown.locked}`) return;
    shown = { state, gated, locked };
    tell();
  };
  return {
    subscribe: listen,
    snapshot: () => shown,
    isLocked: (area: WorkArea) => isAreaLocked(shown.state, visits, area, clock()),

    /** A screen shows that holds records of these areas, or of none. */
    enter(...areas: WorkArea[]) {
      visits = enter(visits, shown.state, areas, clock());
      look();
    },
    leaveApp: () => void (visits = leaveApp(visits, clock())),
    comeBack: () => look(),
    unlock(area: WorkArea) {
      visits = unlock(visits, area, clock());
      look();
    },
    async save(state: AreaLockState) {
      look(state);
      if (userId) await saveLock(userId, state);
    },
  };
}
