/** Gives the change times of records. Never goes back while the app runs, whatever happens to the phone's clock. */
export type Clock = (previous?: number) => number;

/**
 * Room left above a record's last change: answers that its client gave by a link, and that this device has not
 * seen, raised the time of the row by one each.
 */
export const ROOM_FOR_ANSWERS = 100;

export function createClock(now: () => number = Date.now): Clock {
  let last = 0;
  return (previous = 0) => {
    last = Math.max(now(), last, previous === 0 ? 0 : previous + ROOM_FOR_ANSWERS);
    return last;
  };
}
