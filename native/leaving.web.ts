const keyOf = (name: string) => `unkept:${name}`;

/**
 * A page that is left, or whose tab is killed, ends at once. What was still on its way to the database then lies in the
 * only storage that keeps something in the same moment. `rest` gives that; to be called whenever it is another one.
 */
export function keepOnLeaving(name: string, rest: () => object[]): () => void {
  if (typeof document === 'undefined') return () => undefined;
  const keep = () => {
    const left = rest();
    try {
      if (left.length > 0) localStorage.setItem(keyOf(name), JSON.stringify(left));
      else localStorage.removeItem(keyOf(name));
    } catch {
      // It has little room, and photos may fill it.
    }
  };
  globalThis.addEventListener('pagehide', keep);
  return keep;
}

/** What the page before this one left, once. */
export function takeKept(name: string): unknown[] {
  if (typeof document === 'undefined') return [];
  const left = localStorage.getItem(keyOf(name));
  localStorage.removeItem(keyOf(name));
  return JSON.parse(left ?? '[]') as unknown[];
}
