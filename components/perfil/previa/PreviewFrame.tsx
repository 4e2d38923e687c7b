import type { ReactNode } from 'react';
import { useColorScheme, View } from 'react-native';

import { PagePhoto } from '@/components/publico/frame/PagePhoto';
import { useShownStyle } from '@/lib/perfil/pageImages/useShownStyle';
import { accentOf, resolveDark } from '@/lib/perfil/pageLook';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { ThemeOverride, useTheme } from '@/lib/theme/ThemeProvider';

import { MiniScale } from './Mini';

export interface PreviewProps {
  style: PageStyle;
  /** Name of the business. */
  business: string;
  /** Its own colour, for a style that has none. */
  brand: string | null;
  width: number;
}

type Props = Omit<PreviewProps, 'business'> & {
  height: number;
  /** How much smaller than the real page it is. */
  scale: number;
  label: string;
  testID: string;
  /** Draws the page, with pictures that can be shown. */
  children: (style: PageStyle) => ReactNode;
};

/** A page in small and in its own look. It is a picture: nothing in it can be pressed. */
export function PreviewFrame({ style, brand, children, ...frame }: Props) {
  const { isDark } = useTheme();
  const scheme = useColorScheme();
  const shown = useShownStyle(style);
  // A page with a photo follows the phone that it is opened on.
  const otherwise = style.bg && scheme ? scheme !== 'light' : isDark;
  return (
    <ThemeOverride dark={resolveDark(style, otherwise)} brand={accentOf(style) ?? brand}>
      <Frame {...frame} style={shown}>
        {children(shown)}
      </Frame>
    </ThemeOverride>
  );
}

type FrameProps = Omit<Props, 'brand' | 'children'> & { children: ReactNode };

function Frame({ style, width, height, scale, label, testID, children }: FrameProps) {
  const { c } = useTheme();
  return (
    <View
      role="img"
      aria-label={label}
      testID={testID}
      style={{
        width,
        height,
        alignSelf: 'center',
        overflow: 'hidden',
        borderRadius: 16,
        borderWidth: 1,
        borderColor: c.border,
        pointerEvents: 'none',
      }}
    >
      <PagePhoto style={style} testID={`${testID}-fundo`}>
        <MiniScale value={scale}>{children}</MiniScale>
      </PagePhoto>
    </View>
  );
}
