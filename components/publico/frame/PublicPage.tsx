import { useContext, type ReactNode } from 'react';
import { View } from 'react-native';

import type { PageStyle } from '@/lib/perfil/pageStyle';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { BrandRow } from './BrandRow';
import { CardColor, cardOver } from './Card';
import { PageHost } from './PageHost';
import { Scroll } from './Scroll';
import { usePageHead } from './usePageHead';

export const SIDE = 20;
const WIDTH = 560;
export const WIDE = 720;

type Props = {
  title: string;
  /** For search engines, which leave out a page without one. */
  description?: string;
  ps?: PageStyle | null;
  wordless?: boolean;
  /** The page itself tells who runs it. */
  unbranded?: boolean;
  /** For a page of figures, which is read at a desk. */
  wide?: boolean;
  /** Stays at the bottom of the screen. */
  bar?: ReactNode;
  children: ReactNode;
};

/** The column that every client page stands in. */
export function PublicPage({ title, description, ps, wordless, unbranded, wide, bar, children }: Props) {
  const { c, sp } = useTheme();
  const { top } = useContext(PageHost);
  usePageHead(title, description);
  return (
    <CardColor value={cardOver(c, ps)}>
      <View style={{ flex: 1 }}>
        <Scroll
          style={{ flex: 1, backgroundColor: ps?.bg ? 'transparent' : c.bg }}
          inside={{
            width: '100%',
            maxWidth: (wide ? WIDE : WIDTH) + 2 * SIDE,
            alignSelf: 'center',
            gap: sp(16),
            paddingHorizontal: SIDE,
            paddingTop: top + sp(24),
            paddingBottom: sp(40),
          }}
        >
          {!unbranded && <BrandRow wordless={wordless} />}
          {children}
        </Scroll>
        {bar}
      </View>
    </CardColor>
  );
}
