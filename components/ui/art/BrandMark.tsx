/*
 * Draws the mark from the shape data in `BRAND_MARK`, in a set of colours picked by the theme.
 * `Canvas` hides its drawing from screen readers, so the `View` around it has to carry the role
 * and the name.
 */
import { View } from 'react-native';
import { Path, Rect } from 'react-native-svg';

import { BRAND_MARK } from '@/lib/theme/brandMark';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Canvas } from './Canvas';

/** The product's mark; it is read out as the product's name. */
export function BrandMark({ size = 64 }: { size?: number }) {
  const { isDark } = useTheme();
  const { grid, corner, strokeWidth, body, lastStroke } = BRAND_MARK;
  const color = isDark ? BRAND_MARK.onDark : BRAND_MARK.onLight;
  // SVG fills a path with black unless told otherwise; `none` leaves both paths as bare strokes.
  const line = { fill: 'none', strokeWidth, strokeLinecap: 'round' } as const;
  return (
    <View accessible role="img" aria-label="Velmora" style={{ width: size, height: size }}>
      <Canvas grid={[grid, grid]} width={size} height={size}>
        <Rect width={grid} height={grid} rx={corner} fill={color.tile} />
        <Path d={body} stroke={color.body} {...line} />
        <Path d={lastStroke} stroke={color.lastStroke} {...line} />
      </Canvas>
    </View>
  );
}
