// eslint-disable-next-line no-restricted-imports -- a type only: nothing of the icon font is loaded here
import type Ionicons from '@expo/vector-icons/Ionicons';

import type { GlyphName } from './glyphs';

/** An icon of the app's own set or of the icon font. */
export type IconName = GlyphName | keyof typeof Ionicons.glyphMap;
