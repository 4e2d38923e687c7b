/*
 * Draws a square tile with a picture in it or, without a url, an icon on a soft ground. Both use
 * the same `tile` style, so the layout around them is the same with or without a picture.
 */
import { View } from 'react-native';

import type { PageIcon } from '@/lib/publico/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from '../frame/Icon';
import { Picture } from '../frame/Picture';

type Props = {
  url: string | null;
  /**
   * Given to the picture only; the icon tile goes without it.
   */
  label?: string;
  /** Where there is no picture. */
  icon: PageIcon;
  side: number;
};

/** A picture as a tile. */
export function Photo({ url, label, icon, side }: Props) {
  const { c } = useTheme();
  const tile = { width: side, height: side, borderRadius: 16 };
  if (url) return <Picture url={url} label={label} fit="cover" style={tile} />;
  // The icon grows with the tile: a side of 64 gives 64 * 0.45 = 28.8.
  return (
    <View style={[tile, { alignItems: 'center', justifyContent: 'center', backgroundColor: c.accentSoft }]}>
      <Icon name={icon} size={side * 0.45} color={c.accentInk} />
    </View>
  );
}
