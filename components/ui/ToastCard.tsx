import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { focusRing } from './focusRing';

export type Toast = { message: string; button?: { label: string; onPress: () => void } };

type Props = Toast & {
  /** From 0 (hidden) to 1. */
  shown: Animated.Value;
};

export function ToastCard({ message, button, shown }: Props) {
  const { c, fs } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.place, { bottom: bottom + 84 }]}>
      <Animated.View
        role="alert"
        aria-live="polite"
        style={{
          width: '100%',
          maxWidth: 560,
          alignSelf: 'center',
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
          transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [16, 0] }) }],
        }}
      >
        <Text style={{ flex: 1, paddingVertical: 12, color: c.cardText, fontSize: fs(15) }}>{message}</Text>
        {button && (
          <Pressable
            role="button"
            aria-label={button.label}
            onPress={button.onPress}
            hitSlop={10}
            style={[
              focusRing(c.cardAccent, 0),
              { minHeight: 44, paddingHorizontal: 10, borderRadius: 8, justifyContent: 'center' },
            ]}
          >
            <Text style={{ color: c.cardAccent, fontSize: fs(15), fontWeight: '800' }}>{button.label}</Text>
          </Pressable>
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Above whatever stands below the toast, and with no touches of its own beside the card.
  place: { position: 'absolute', left: 16, right: 16, zIndex: 2, pointerEvents: 'box-none' },
});
