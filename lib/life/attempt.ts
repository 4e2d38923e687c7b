/** For one figure among many: a record that can't be read costs that figure, and not the whole day. */
export function attempt<Result>(work: () => Result): Result | null {
  try {
    return work();
  } catch {
    return null;
  }
}
