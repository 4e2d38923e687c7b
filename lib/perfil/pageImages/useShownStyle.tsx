import { useMemo } from 'react';

import type { PageStyle } from '../pageStyle';

import { useStyleImage } from './useStyleImage';

/** The style with pictures as this device can show them, also those that are not on the web yet. */
export function useShownStyle(style: PageStyle): PageStyle {
  const bg = useStyleImage(style.bg);
  const logo = useStyleImage(style.logo);
  return useMemo(
    () => ({
      ...style,
      bg: style.bg && bg ? { ...style.bg, url: bg } : null,
      logo: style.logo && logo ? { ...style.logo, url: logo } : null,
    }),
    [style, bg, logo],
  );
}
