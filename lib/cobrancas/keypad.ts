/** In the order in which they stand, three in a row. */
export const KEYS = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '00', '0', '⌫'] as const;
export type Key = (typeof KEYS)[number];

/** Nine digits find room: R$ 9.999.999,99. */
const TOO_MUCH = 1_000_000_000;

/** The amount in cents after a key was pressed, as on a card machine: digits come in from the right. */
export function keypad(cents: number, key: Key): number {
  if (key === '⌫') return Math.floor(cents / 10);
  const shifted = cents * 10 ** key.length;
  return shifted < TOO_MUCH ? shifted + Number(key) : cents;
}
