/** Longer than this a finger should not wait: a phone draws every 16 ms. */
const ENOUGH = 10;

/** For long work on many records: awaited between its pieces, it lets touches and drawing through when it is time. */
export function createBreath(): () => Promise<void> {
  let since = performance.now();
  return async () => {
    if (performance.now() - since < ENOUGH) return;
    await new Promise((done) => setTimeout(done));
    since = performance.now();
  };
}
