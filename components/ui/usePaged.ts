import { useState } from 'react';

const PAGE = 50;

/**
 * Draws a long list page by page: what is `shown`, and the `rest` for `ShowMore` under it. A change of `resetKey` (filters,
 * search text) starts at the first page again, which may have only `first` rows.
 */
export function usePaged<Item>(list: readonly Item[], page = PAGE, resetKey?: unknown, first = page) {
  const [paging, setPaging] = useState({ count: first, page, resetKey });
  const fresh = paging.page === page && Object.is(paging.resetKey, resetKey);
  if (!fresh) setPaging({ count: first, page, resetKey });

  const count = fresh ? paging.count : first;
  return {
    shown: list.length > count ? list.slice(0, count) : list,
    rest: {
      count: Math.max(0, list.length - count),
      page,
      onPress: () => setPaging((now) => ({ ...now, count: now.count + page })),
    },
  };
}
