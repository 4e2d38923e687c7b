/**
 * A request function that gives up. A phone waits for ever when its connection dies without a word, and the next sync
 * waits for the one that hangs.
 */
export const withinTime =
  (limit: number): typeof fetch =>
  (request, options) =>
    fetch(request, { ...options, signal: options?.signal ?? AbortSignal.timeout(limit) });
