import { useCallback, useMemo } from 'react';

import { normalizeStyle, type PageStyle } from './pageStyle';
import { useProfile } from './ProfileProvider';

/** How the client pages look, and what changes it: each change is kept at once, and leaves what else changed. */
export function usePageStyle() {
  const { profile, update } = useProfile();
  const style = useMemo(() => normalizeStyle(profile.pageStyle), [profile.pageStyle]);
  const change = useCallback(
    (next: Partial<PageStyle> | ((style: PageStyle) => Partial<PageStyle>)) =>
      update(({ pageStyle }) => {
        const now = normalizeStyle(pageStyle);
        return { pageStyle: { ...now, ...(typeof next === 'function' ? next(now) : next) } };
      }),
    [update],
  );
  return { style, change };
}
