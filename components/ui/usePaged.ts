import { useState } from 'react';

export const PAGE = 50;

/**
 * Draws a long list page by page. A change of `resetKey` (filters, search text) starts at the first page again, which
 * may have only `first` rows.
 */
export function usePaged<Item>(list: readonly Item[], page = PAGE, resetKey?: unknown, first = page) {
  const [paging, setPaging] = useState({ count: first, page, resetKey });
  const fresh = paging.page === page && Object.is(paging.resetKey, resetKey);
  if (!fresh) setPaging({ count: first, page, resetKey });

  const count = fresh ? paging.count : first;
  return {
    shown: list.length > count ? list.slice(0, count) : list,
    /** How many are not drawn yet. */
    more: Math.max(0, list.length - count),
    showMore: () => setPaging((now) => ({ ...now, count: now.count + page })),
  };
}
