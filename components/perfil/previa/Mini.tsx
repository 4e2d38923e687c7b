import { createContext, useContext, type ReactNode } from 'react';
import { Text, type StyleProp, type TextStyle } from 'react-native';

import { Picture } from '@/components/publico/frame/Picture';
import type { StyleImage } from '@/lib/perfil/pageStyle';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** How much smaller than the real page a preview is. */
export const MiniScale = createContext(1);

/** Gives sizes and spaces of the real page as they are in the preview. */
export function useMini(): (size: number) => number {
  const scale = useContext(MiniScale);
  return (size) => Math.max(1, Math.round(10 * size * scale) / 10);
}

type Props = {
  size: number;
  weight?: TextStyle['fontWeight'];
  color?: string;
  lines?: number;
  style?: StyleProp<TextStyle>;
  children: ReactNode;
};

/** A text of a preview, which does not follow the size of letters that the person chose. */
export function MiniText({ size, weight = '700', color, lines = 1, style, children }: Props) {
  const { c } = useTheme();
  const mini = useMini();
  const look = {
    fontSize: mini(size),
    lineHeight: mini(1.3 * size),
    fontWeight: weight,
    color: color ?? c.text,
  };
  return (
    <Text allowFontScaling={false} numberOfLines={lines} style={[look, style]}>
      {children}
    </Text>
  );
}

/** The logo at this height, and as wide as that makes it. */
export function MiniLogo({ logo, height, most }: { logo: StyleImage | null; height: number; most: number }) {
  const mini = useMini();
  if (!logo?.url) return null;
  const width = Math.min(most, (height * logo.w) / logo.h);
  return <Picture url={logo.url} fit="contain" style={{ width: mini(width), height: mini(height) }} />;
}
