import { useEffect, useState } from 'react';

import { normalizeStyle, type PageStyle } from '@/lib/perfil/pageStyle';
import { isHex } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ask } from './ask';

/** Where the style of a page is: on this device, for the owner's preview, or behind a link. */
interface StyleSource {
  local?: PageStyle | null;
  slug?: string;
  token?: string;
}

/** The look of the business; undefined until it is known. The page opens without waiting for it. */
export function usePublicStyle({ local, slug, token }: StyleSource): PageStyle | null | undefined {
  const isLocal = local !== undefined;
  const [loaded, setLoaded] = useState<PageStyle | null>();

  useEffect(() => {
    if (isLocal) return;
    let current = true;
    loadStyle(slug, token).then(
      (style) => current && setLoaded(style),
      () => current && setLoaded(null),
    );
    return () => {
      current = false;
    };
  }, [isLocal, slug, token]);

  return isLocal ? local : loaded;
}

async function loadStyle(slug?: string, token?: string): Promise<PageStyle | null> {
  let stored: unknown = null;
  if (slug) stored = await ask('get_page_style', { p_slug: slug });
  else if (token) stored = await ask('get_page_style_by_token', { p_token: token });
  return stored ? normalizeStyle(stored) : null;
}

/** Gives the whole theme the colour of the business for as long as its page is open. */
export function useBrand(slug?: string): void {
  const { setBrand } = useTheme();
  useEffect(() => {
    if (!slug) return;
    let current = true;
    ask('get_brand', { p_slug: slug }).then(
      (color) => current && isHex(color) && setBrand(color),
      () => undefined, // it keeps the colour that it has
    );
    return () => {
      current = false;
      setBrand(null);
    };
  }, [slug, setBrand]);
}
