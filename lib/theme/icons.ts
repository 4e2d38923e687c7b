import type Ionicons from '@expo/vector-icons/Ionicons';

import type { GlyphName } from './glyphs';

/** An icon of the app's own set or of the icon font. */
export type IconName = GlyphName | keyof typeof Ionicons.glyphMap;
