const keyOf = (name: string) => `left:${name}`;

/**
 * A page that is left ends at once, and takes along what was still on its way to the database. `rest` gives that, for
 * the only storage that keeps something in the same moment.
 */
export function keepOnLeaving(name: string, rest: () => object[]): void {
  globalThis.addEventListener?.('pagehide', () => {
    const left = rest();
    try {
      if (left.length > 0) localStorage.setItem(keyOf(name), JSON.stringify(left));
    } catch {
      // It has little room, and photos may fill it.
    }
  });
}

/** What the page before this one left, once. */
export function takeKept(name: string): unknown[] {
  if (typeof document === 'undefined') return [];
  const left = localStorage.getItem(keyOf(name));
  localStorage.removeItem(keyOf(name));
  return JSON.parse(left ?? '[]') as unknown[];
}
