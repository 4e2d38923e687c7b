/** When the app's code began to run; imported before everything else that the root of the screens needs. */
export const BOOT_AT = Date.now();

const BOUNDS = [500, 1000, 1500, 2000, 3000, 5000, 8000];

/** How long the app took to open, as one of a few classes that can be counted. */
export function bootBucket(now = Date.now()): string {
  const bound = BOUNDS.find((limit) => now - BOOT_AT < limit);
  return bound === undefined ? 'boot>=8000' : `boot<${bound}`;
}
