/*
 * Feeds scroll positions to a room made by `createRoom`, with nothing drawn, and checks whether
 * the button is away afterwards.
 */
import { createRoom } from './fabRoom';

const TALL = 300;

/** Scrolls a list of 2000 from place to place; gives whether the button is away at the end. */
function scroll(places: number[], opened?: number): boolean {
  const room = createRoom();
  if (opened !== undefined) room.open(opened);
  for (const y of places) {
    const nativeEvent = {
      contentOffset: { x: 0, y },
      contentSize: { width: TALL, height: 2000 },
      layoutMeasurement: { width: TALL, height: TALL },
    };
    room.onScroll({ nativeEvent } as Parameters<typeof room.onScroll>[0]);
  }
  return room.isAway();
}

// With 300 of 2000 in view, the list ends at 1700 and a step of over 100 counts as led: 900 in one
// jump keeps the button, 20 at a time sends it away.
test.each([
  ['reading on', [20, 40, 60], undefined, true],
  ['coming back', [20, 40, 60, 40], undefined, false],
  ['led far down', [900], undefined, false],
  ['opened a little way down', [48], 48, false],
  ['opened near the end, as far as it goes', [1700], 1800, false],
  ['reading on from where it opened', [48, 70, 90], 48, true],
])('the floating button after %s', (_, places, opened, away) => {
  expect(scroll(places, opened)).toBe(away);
});
