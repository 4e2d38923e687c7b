/** A new id for a record of any kind, in the form of a random UUID. */
export const uid = (): string =>
  `${random(8)}-${random(4)}-4${random(3)}-${'89ab'[Math.floor(Math.random() * 4)]}${random(3)}-${random(12)}`;

/** So many digits at once: a statement needs thousands of ids. */
const random = (digits: number): string =>
  Math.floor(Math.random() * 16 ** digits)
    .toString(16)
    .padStart(digits, '0');
