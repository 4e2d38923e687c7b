import type { keyValue } from '@/native/keyValue';

/**
 * Gives the change times of records. It follows the backend's clock, since phones differ by minutes and what came first
 * decides: a package sold before a visit pays it. On one phone each change is later than the one before, whatever happens
 * to its clock.
 */
export interface Clock {
  (): number;
  /** Called when the backend is asked for its time; the function that it gives gets the answer. */
  ask(): (time: number) => void;
}

/** How far the phone's clock is ahead: the app may start without a network. */
const AHEAD = 'clock_ahead';
/** People put a clock right that is further off, and the next start may not hear of it. */
const UNSEEN = 2 * 3_600_000;

export function createClock(keys: Pick<typeof keyValue, 'get' | 'set'>, now: () => number = Date.now): Clock {
  let last = 0;
  let ahead = Number(keys.get(AHEAD) ?? 0);
  const clock = () => (last = Math.max(now() - ahead, last + 1));
  return Object.assign(clock, {
    ask() {
      const asked = now();
      // Somewhere on its way: an answer that took long says little, and a clock that may be right stays as it is.
      return (time: number) => {
        const before = ahead;
        ahead = Math.min(now() - time, Math.max(asked - time, before));
        const lasts = Math.abs(ahead) <= UNSEEN;
        if (ahead !== before) keys.set(AHEAD, String(lasts ? ahead : 0)).catch(() => undefined);
      };
    },
  });
}

/**
 * Room left above a record's last change: answers that its client gave by a link, and that this device has not
 * seen, raised the time of the row by one each.
 */
export const ROOM_FOR_ANSWERS = 100;

/**
 * The time of a record that was joined out of two versions: right after the later one. Two devices that join with the
 * same version at once give it different times, or each would take the other's for its own.
 */
export const joinedAt = (one: number, other: number): number =>
  Math.max(one, other) + 1 + Math.floor(Math.random() * (ROOM_FOR_ANSWERS / 2));

/**
 * The time of a change made now to a record that was last changed then. The clock does not remember it: one record from a
 * wrong clock would carry all others to its year.
 */
export const after = (previous = 0, now: number): number =>
  previous === 0 ? now : Math.max(now, previous + ROOM_FOR_ANSWERS);
