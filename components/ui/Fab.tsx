import { useEffect, useState } from 'react';
import { Animated, useWindowDimensions, type ViewStyle } from 'react-native';

import type { IconName } from '@/lib/theme/icons';
import { ND, reduceMotion } from '@/lib/theme/motion';
import { ThemeOverride, useTheme } from '@/lib/theme/ThemeProvider';
import { tap } from '@/native/haptics';

import { useFabAway } from './fabRoom';
import { Ico } from './Ico';
import { useBottomInset } from './InTabsContext';
import { Press } from './Press';
import { useColumn, WIDEST } from './Screen';
import { T } from './T';
import { widthOf } from './textWidth';

type Props = { label: string; onPress: () => void; icon?: IconName };

/**
 * The main thing to do on a screen, floating at its bottom right. Its place is the `fab` of `Screen`. While one reads
 * on it is out of the way, and on a wide screen it stands beside the content.
 */
export const Fab = (props: Props) => (
  <ThemeOverride tight>
    <Floating {...props} />
  </ThemeOverride>
);

function Floating({ label, onPress, icon = 'add' }: Props) {
  const { c, fs } = useTheme();
  const bottom = useBottomInset();
  const side = usePlace(fs(24) + 8 + fs(16) * widthOf(label) + 2 * PADDING);
  const [focused, setFocused] = useState(false);
  const away = useFabAway() && !focused;
  const [place] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const toValue = away ? 120 + bottom : 0;
    Animated.timing(place, { toValue, duration: reduceMotion() ? 0 : 180, useNativeDriver: ND }).start();
  }, [place, away, bottom]);
  const press = () => {
    tap();
    onPress();
  };
  return (
    <Animated.View
      style={{ position: 'absolute', ...side, bottom: 20 + bottom, transform: [{ translateY: place }] }}
    >
      <Press
        label={label}
        onPress={press}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        shrinkTo={0.95}
        style={{
          height: 60,
          paddingHorizontal: PADDING,
          borderRadius: 30,
          flexDirection: 'row',
          alignItems: 'center',
          gap: 8,
          backgroundColor: c.accent,
          boxShadow: `0px 3px 8px ${c.accent}40`,
        }}
      >
        <Ico name={icon} size={fs(24)} color={c.onAccent} />
        <T fit weight="800" style={{ flexShrink: 1, color: c.onAccent }}>
          {label}
        </T>
      </Press>
    </Animated.View>
  );
}

const PADDING = 22;

/** Beside the content, where there is room for a button this wide. */
function usePlace(across: number): ViewStyle {
  const { width } = useWindowDimensions();
  const { paddingHorizontal } = useColumn();
  const edge = Math.max(0, (width - WIDEST) / 2);
  const beside = width - edge - paddingHorizontal + 16;
  return width - beside >= across ? { left: beside } : { right: edge + 22, maxWidth: width - 44 };
}
