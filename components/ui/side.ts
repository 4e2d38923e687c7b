/** Side padding of a screen on phones. */
export const SIDE = 22;
