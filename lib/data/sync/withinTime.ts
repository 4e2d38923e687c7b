/**
 * A request function that gives up. A phone waits for ever when its connection dies without a word, and the next sync
 * waits for the one that hangs. The limit has to leave room for photos on a weak signal.
 */
export const withinTime =
  (limit: number): typeof fetch =>
  (request, options) =>
    fetch(request, { ...options, signal: options?.signal ?? AbortSignal.timeout(limit) });
