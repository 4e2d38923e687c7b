/** Gives the change times of records. Never goes back while the app runs, whatever happens to the phone's clock. */
export type Clock = () => number;

export function createClock(now: () => number = Date.now): Clock {
  let last = 0;
  return () => (last = Math.max(now(), last));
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
