/** Fits where any of the patterns does. So a long one is read piece by piece, each with what it is for. */
export const anyOf = (patterns: readonly RegExp[]): RegExp =>
  new RegExp(patterns.map(({ source }) => source).join('|'));
