/*
 * Draws an icon on a rounded tile, both coloured by the area that the icon belongs to. `areaOf`
 * finds that area unless the caller names one, and the theme turns it into a pair of colours. A
 * `color` or `bg` that is given goes before that pair, and the plain theme colours stand in where
 * there is no area.
 */
import { View } from 'react-native';

import type { AreaKey } from '@/lib/theme/colors';
import { GLYPH_AREA, isGlyph } from '@/lib/theme/glyphs';
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ico } from './Ico';
import { MOST_GROWN } from './side';

/** The colour family of icons that come from the icon font. */
export const ICON_AREA: Partial<Record<IconName, AreaKey>> = {
  'flash-outline': 'agenda',
  'time-outline': 'agenda',
  'calendar-outline': 'agenda',
  'document-text-outline': 'clientes',
  'person-outline': 'clientes',
  'people-outline': 'clientes',
  'swap-horizontal-outline': 'clientes',
  'mic-outline': 'mensagens',
  'logo-whatsapp': 'mensagens',
  'gift-outline': 'mensagens',
  'chatbubbles-outline': 'mensagens',
  'megaphone-outline': 'mensagens',
  'document-attach-outline': 'financeiro',
  'wallet-outline': 'financeiro',
  'cash-outline': 'financeiro',
  'storefront-outline': 'financeiro',
  'cart-outline': 'financeiro',
  'card-outline': 'cobrancas',
  'stats-chart-outline': 'relatorio',
  'bar-chart-outline': 'relatorio',
  'cube-outline': 'relatorio',
  'star-outline': 'velmoras',
  star: 'velmoras',
};

type Props = {
  icon: IconName;
  /** Colour of the icon and of its tile; by default those of its area. */
  color?: string;
  bg?: string;
  area?: AreaKey;
  size?: number;
};

/** An icon on a tinted tile. */
export function IconCircle({ icon, color, bg, area = areaOf(icon), size = 44 }: Props) {
  const { c, letters } = useTheme();
  // The tile grows with the letters only up to `MOST_GROWN`. Corner and icon are parts of the
  // side: 44 gives a radius of about 14 and an icon of about 23.
  const side = size * Math.min(letters, MOST_GROWN);
  // Stays undefined for an icon without an area, hence the `?.` and the fallbacks below.
  const tint = area && c.area[area];
  return (
    <View
      style={{
        width: side,
        height: side,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 0.32 * side,
        backgroundColor: bg ?? tint?.bg ?? c.surface2,
      }}
    >
      <Ico name={icon} size={0.52 * side} color={color ?? tint?.fg ?? c.text} />
    </View>
  );
}

/**
 * A glyph of the app's own set has 'sistema' as its last resort; a font icon that is not in
 * `ICON_AREA` gets no area.
 */
function areaOf(icon: IconName): AreaKey | undefined {
  return isGlyph(icon) ? (GLYPH_AREA[icon] ?? 'sistema') : ICON_AREA[icon];
}
