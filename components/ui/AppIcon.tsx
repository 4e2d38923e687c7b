/*
 * Draws a named glyph in one colour as two layers: a fill at a fifth of full opacity and the
 * outlines over it. The glyph is laid out on a 24 by 24 grid, and `size` sets how large that grid
 * appears.
 */
import { G } from 'react-native-svg';

import { GLYPHS, type GlyphName } from '@/lib/theme/glyphs';

import { Canvas } from './art/Canvas';
import { Shapes } from './art/Shapes';

type Props = { name: GlyphName; color: string; size?: number; strokeWidth?: number };

/** An icon of the app's own drawing; other names belong to the icon font. */
export function AppIcon({ name, color, size = 24, strokeWidth = 1.8 }: Props) {
  const { fill, stroke } = GLYPHS[name];
  return (
    <Canvas grid={[24, 24]} width={size} height={size}>
      <G fill={color} fillOpacity={0.2}>
        <Shapes of={fill} />
      </G>
      <G fill="none" stroke={color} strokeWidth={strokeWidth} strokeLinecap="round" strokeLinejoin="round">
        <Shapes of={stroke} />
      </G>
    </Canvas>
  );
}
