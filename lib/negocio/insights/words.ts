/** The first three, for a sentence. */
export const firstThree = (names: readonly string[]): string => names.slice(0, 3).join(', ');

/** The first three, and a sign that there are more. */
export const someOf = (names: readonly string[]): string => firstThree(names) + (names.length > 3 ? '…' : '');

/** How far `now` is from `before`, in whole percent. */
export const changePct = (now: number, before: number): number => Math.round((now / before - 1) * 100);
