/** Side padding of a screen on phones. */
export const SIDE = 22;

/** So far do icons and portraits grow with the letters beside them, which need the room more. */
export const MOST_GROWN = 1.25;
