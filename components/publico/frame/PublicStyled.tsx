import type { ReactNode } from 'react';
import { useColorScheme } from 'react-native';

import { accentOf, isCustomized, resolveDark } from '@/lib/perfil/pageLook';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { ThemeOverride, useTheme } from '@/lib/theme/ThemeProvider';

import { PagePhoto } from './PagePhoto';

type Props = { style?: PageStyle | null; brand?: string | null; children: ReactNode };

/**
 * Draws a page in the style of the business. The style comes after the page and must not build it anew: someone may
 * have chosen a service by then. So the same elements stand around the page with and without it.
 */
export function PublicStyled({ style = null, brand, children }: Props) {
  const { isDark } = useTheme();
  const scheme = useColorScheme();
  const own = isCustomized(style) ? style : null;
  const deviceIsDark = scheme ? scheme !== 'light' : isDark;
  return (
    <ThemeOverride dark={own ? resolveDark(own, deviceIsDark) : undefined} brand={accentOf(own) ?? brand}>
      <PagePhoto style={own}>{children}</PagePhoto>
    </ThemeOverride>
  );
}
