/*
 * Searches a directory as the filters change and returns the first answer together with all
 * entries gathered so far. A change of filters makes a new `load`, which the effect runs from
 * offset 0 after a pause; the caller passes a later offset to add a page.
 */
import { useCallback, useEffect, useRef, useState } from 'react';

import { isNetErr } from '@/lib/data/sync/netError';

import type { DirectoryEntry, DirectoryResult } from './answers';
import { ask } from './ask';

export interface DirectoryFilters {
  q: string;
  city: string;
  /** Empty for all. */
  profession: string;
}

/** Nobody wants an answer to half a word. */
const PAUSE = 350;

/** Looks for businesses while the visitor types. Only the latest question is answered. */
export function useDirectory({ q, city, profession }: DirectoryFilters) {
  const [first, setFirst] = useState<DirectoryResult | null>(null);
  const [more, setMore] = useState<DirectoryEntry[]>([]);
  const [offline, setOffline] = useState(false);
  const [loading, setLoading] = useState(true);
  const latest = useRef(0);

  const load = useCallback(
    async (offset = 0) => {
      // Each call takes the next number, and an answer whose number has been overtaken is dropped
      // without touching the list.
      const mine = (latest.current += 1);
      setLoading(true);
      try {
        const answer = await ask('get_directory', {
          p_q: q.trim() || null,
          p_city: city.trim() || null,
          p_profession: profession || null,
          p_offset: offset,
        });
        if (mine !== latest.current) return;
        setOffline(false);
        if (offset === 0) setFirst(answer);
        // Offset 0 empties the extra pages. After a first page of 20, `load(20)` appends its
        // items, so the 21st entry follows the 20th.
        setMore((shown) => (offset === 0 ? [] : [...shown, ...answer.items]));
      } catch (error) {
        if (mine === latest.current && isNetErr(error)) setOffline(true);
      }
      if (mine === latest.current) setLoading(false);
    },
    [q, city, profession],
  );

  useEffect(() => {
    const timer = setTimeout(() => void load(), PAUSE);
    return () => clearTimeout(timer);
  }, [load]);

  return { first, entries: first ? [...first.items, ...more] : [], offline, loading, load };
}
