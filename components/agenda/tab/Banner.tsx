/*
 * Draws a pressable line in the colours of an area, with an icon, a title and a chevron. Whether
 * text is given decides the shape: with it the icon, title and spacing grow and the text stands
 * below the title, without it the banner stays slim.
 */
import { View } from 'react-native';

import { Ico, Press, T } from '@/components/ui';
import type { AreaKey } from '@/lib/theme/colors';
import type { GlyphName } from '@/lib/theme/glyphs';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  icon: GlyphName;
  area: AreaKey;
  /**
   * Joined with text into one spoken label, as "Title. Text".
   */
  title: string;
  /** Makes it larger, where the day below scrolls along. */
  text?: string;
  onPress: () => void;
  testID?: string;
};

/** Something that waits for the professional, above the day. */
export function Banner({ icon, area, title, text, onPress, testID }: Props) {
  // With text the vertical padding is sp(12) and the icon fs(26); without it they are sp(4) and
  // fs(20), and the minimum height of 44 keeps the slim form tall enough to touch.
  const { c, fs, sp } = useTheme();
  const { fg, bg } = c.area[area];
  return (
    <Press
      testID={testID}
      label={text ? `${title}. ${text}` : title}
      onPress={onPress}
      shrinkTo={0.985}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 10,
        minHeight: 44,
        paddingHorizontal: sp(14),
        paddingVertical: sp(text ? 12 : 4),
        marginBottom: sp(text ? 14 : 6),
        borderRadius: 14,
        backgroundColor: bg,
      }}
    >
      <Ico name={icon} size={fs(text ? 26 : 20)} color={fg} />
      <View style={{ flex: 1 }}>
        <T size={text ? 16 : 13} weight="700">
          {title}
        </T>
        {text && (
          <T size={13} tone="muted">
            {text}
          </T>
        )}
      </View>
      <Ico name="chevron-forward" size={fs(18)} color={c.muted} />
    </Press>
  );
}
