/*
 * Draws a pressable tile: an icon circle, a count on its corner if there is one, and the name
 * below. A press gives a haptic tap and then runs the caller's action. The name either wraps as
 * ordinary text or goes through FitText.
 */
import { Text, View } from 'react-native';

import { onColor } from '@/lib/theme/colors';
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { tap } from '@/native/haptics';

import { FitText } from './FitText';
import { IconCircle } from './IconCircle';
import { Press } from './Press';
import { T } from './T';

type Props = {
  icon: IconName;
  /**
   * Both drawn below the icon and spoken by screen readers.
   */
  label: string;
  onPress: () => void;
  /** A count on the tile's corner; none for 0. */
  badge?: number | string;
  /** Lets a long name go on over a second line; otherwise it shrinks. */
  wrap?: boolean;
};

/** A shortcut: a large icon with its name below. */
export function QuickAction({ icon, label, onPress, badge, wrap }: Props) {
  const { c, fs } = useTheme();
  const press = () => {
    tap();
    onPress();
  };
  // The tile's width follows the letter size, as its name does. The double negation on the badge
  // matters: a bare 0 would itself be rendered, and on a phone text outside a Text is an error.
  // The string "0" does count as a badge.
  return (
    <Press label={label} onPress={press} shrinkTo={0.92} style={{ width: fs(76), alignItems: 'center' }}>
      <View>
        <IconCircle icon={icon} size={58} />
        {!!badge && <Count>{badge}</Count>}
      </View>
      {wrap ? (
        <T size={12} weight="700" style={{ marginTop: 7, textAlign: 'center' }}>
          {label}
        </T>
      ) : (
        <FitText
          size={fs(12)}
          color={c.text}
          style={{ marginTop: 7, fontWeight: '700', lineHeight: fs(16), textAlign: 'center' }}
        >
          {label}
        </FitText>
      )}
    </Press>
  );
}

/**
 * The letters stay at 11 whatever the phone's text size, because the height is fixed at 22. With a
 * radius of 11 a single digit stands in a circle, and longer counts widen it to a pill. The border
 * in the screen's background colour sets it off from the icon.
 */
function Count({ children }: { children: number | string }) {
  const { c } = useTheme();
  return (
    <View
      style={{
        position: 'absolute',
        top: -4,
        right: -4,
        minWidth: 22,
        height: 22,
        paddingHorizontal: 4,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 11,
        borderWidth: 2,
        borderColor: c.bg,
        backgroundColor: c.danger,
      }}
    >
      <Text allowFontScaling={false} style={{ color: onColor(c.danger), fontSize: 11, fontWeight: '800' }}>
        {children}
      </Text>
    </View>
  );
}
