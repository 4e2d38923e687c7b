import { useCallback, useEffect, useRef, useState } from 'react';

import { isNetErr } from '@/lib/data/sync/netError';

const EVERY = 20_000;

/**
 * The record of a page that changes without its reader, such as a place in a queue. It is read again as long as
 * `changes` says so, and stays on the page while there is no network. `load` has to stay the same function.
 */
export function useFollowed<Found>(load: () => Promise<Found | null>, changes: (found: Found) => boolean) {
  /** Undefined until it is loaded, null when there is none. */
  const [found, setFound] = useState<Found | null>();
  const [offline, setOffline] = useState(false);
  /** An answer that comes after a newer one, or after the page has closed, is not shown. */
  const turn = useRef(0);

  const replace = useCallback((next: Found | null) => {
    turn.current += 1;
    setOffline(false);
    setFound(next);
  }, []);
  const read = useCallback(() => {
    const mine = (turn.current += 1);
    load().then(
      (next) => mine === turn.current && replace(next),
      (error: unknown) => {
        if (mine !== turn.current) return;
        if (isNetErr(error)) setOffline(true);
        else replace(null);
      },
    );
  }, [load, replace]);

  useEffect(() => {
    read();
    return () => void (turn.current += 1);
  }, [read]);

  const isFollowed = !!found && changes(found);
  useEffect(() => {
    if (!isFollowed) return;
    const timer = setInterval(read, EVERY);
    return () => clearInterval(timer);
  }, [isFollowed, read]);

  return { found, offline, retry: read, replace };
}
