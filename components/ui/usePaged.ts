import { useState } from 'react';

export const PAGE = 50;

/** Draws a long list page by page. A change of `resetKey` (filters, search text) starts at the first page again. */
export function usePaged<Item>(list: readonly Item[], page = PAGE, resetKey?: unknown) {
  const [paging, setPaging] = useState({ count: page, page, resetKey });
  const fresh = paging.page === page && Object.is(paging.resetKey, resetKey);
  if (!fresh) setPaging({ count: page, page, resetKey });

  const count = fresh ? paging.count : page;
  return {
    shown: list.length > count ? list.slice(0, count) : list,
    /** How many are not drawn yet. */
    more: Math.max(0, list.length - count),
    showMore: () => setPaging((now) => ({ ...now, count: now.count + page })),
  };
}
