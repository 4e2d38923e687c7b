import { useContext, type ReactNode } from 'react';

import type { PageStyle } from '@/lib/perfil/pageStyle';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { BrandRow } from './BrandRow';
import { CardColor, cardOver } from './Card';
import { PageHost } from './PageHost';
import { Scroll } from './Scroll';
import { usePageHead } from './usePageHead';

const SIDE = 20;
const WIDTH = 560;
const WIDE = 720;

type Props = {
  title: string;
  ps?: PageStyle | null;
  wordless?: boolean;
  /** For a page of figures, which is read at a desk. */
  wide?: boolean;
  children: ReactNode;
};

/** The column that every client page stands in. */
export function PublicPage({ title, ps, wordless, wide, children }: Props) {
  const { c, sp } = useTheme();
  const { top } = useContext(PageHost);
  usePageHead(title);
  return (
    <CardColor value={cardOver(c, ps)}>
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
        <BrandRow wordless={wordless} />
        {children}
      </Scroll>
    </CardColor>
  );
}
