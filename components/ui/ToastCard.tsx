import { Animated, StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useMoneyText } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { wholeAmounts } from './amounts';
import { BAR_PAUSE, DoubleTapGuard } from './DoubleTapGuard';
import { KeyboardRoom } from './KeyboardRoom';
import { Press } from './Press';

export type Toast = {
  message: string;
  /** When it came, in milliseconds. */
  at: number;
  button?: { label: string; onPress: () => void };
};

type Props = Toast & {
  /** From 0 (hidden) to 1. */
  shown: Animated.Value;
  place: keyof typeof BOTTOM;
};

/** The free space below a toast: clear of the buttons that end a form, or of the tab bar and the button above it. */
const BOTTOM = { overScreen: 84, overTabs: 160, overSheet: 0 };

export function ToastCard({ message, at, button, shown, place }: Props) {
  const { c, fs } = useTheme();
  const moneyText = useMoneyText();
  const { top, bottom } = useSafeAreaInsets();
  // What a sheet asks for is at its bottom; the screen above it is free.
  const atTop = place === 'overSheet';
  return (
    <KeyboardRoom style={[styles.layer, !atTop && { justifyContent: 'flex-end' }]}>
      <Animated.View
        role="alert"
        aria-live="polite"
        style={{
          width: '100%',
          maxWidth: 560,
          alignSelf: 'center',
          marginTop: top + 16,
          marginBottom: bottom + BOTTOM[place],
          flexDirection: 'row',
          alignItems: 'center',
          minHeight: 52,
          paddingHorizontal: 16,
          borderRadius: 14,
          borderWidth: 1,
          borderColor: c.border,
          backgroundColor: c.isDarkCard,
          boxShadow: '0px 4px 12px rgba(0, 0, 0, 0.3)',
          opacity: shown,
          transform: [
            { translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [atTop ? -16 : 16, 0] }) },
          ],
        }}
      >
        <Text
          allowFontScaling={false}
          style={{
            flex: 1,
            paddingVertical: 12,
            color: c.cardText,
            fontSize: fs(15),
            lineHeight: fs(20),
          }}
        >
          {wholeAmounts(moneyText(message))}
        </Text>
        {button && (
          // It comes up under a finger that may still be tapping.
          <DoubleTapGuard pause={BAR_PAUSE} shown={at}>
            <Press
              label={button.label}
              onPress={button.onPress}
              hitSlop={10}
              style={{
                minHeight: 44,
                paddingHorizontal: 10,
                borderRadius: 8,
                justifyContent: 'center',
                outlineColor: c.cardAccent,
                outlineOffset: 0,
              }}
            >
              <Text
                allowFontScaling={false}
                style={{ color: c.cardAccent, fontSize: fs(15), fontWeight: '800' }}
              >
                {button.label}
              </Text>
            </Press>
          </DoubleTapGuard>
        )}
      </Animated.View>
    </KeyboardRoom>
  );
}

const styles = StyleSheet.create({
  // Above whatever stands below the toast, and with no touches of its own beside the card.
  layer: { ...StyleSheet.absoluteFill, zIndex: 2, paddingHorizontal: 16, pointerEvents: 'box-none' },
});
