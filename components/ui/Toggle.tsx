/*
 * Draws an on/off switch that keeps no state of its own. A press hands the opposite of `value` to
 * `onValueChange`, and the knob changes sides once the caller renders it again with the new value.
 * The knob's place follows from the track's alignment alone, so it jumps across with no animation.
 */
import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Press } from './Press';

type Props = {
  value: boolean;
  /**
   * If it is left out, a press has no effect on what is drawn, as `value` stays the same.
   */
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  accessibilityLabel: string;
};

export function Toggle({ value, onValueChange, disabled, accessibilityLabel }: Props) {
  const { c } = useTheme();
  return (
    <Press
      role="switch"
      label={accessibilityLabel}
      selected={value}
      disabled={disabled}
      onPress={() => onValueChange?.(!value)}
      style={{
        minWidth: 56,
        minHeight: 44,
        borderRadius: 14,
        alignItems: 'center',
        justifyContent: 'center',
        opacity: disabled ? 0.5 : 1,
        outlineOffset: 0,
      }}
    >
      <View
        style={{
          width: 48,
          height: 28,
          borderRadius: 14,
          padding: 3,
          backgroundColor: value ? c.accent : c.border,
          alignItems: value ? 'flex-end' : 'flex-start',
        }}
      >
        <View
          style={{
            width: 22,
            height: 22,
            borderRadius: 11,
            backgroundColor: c.surface,
            borderWidth: value ? 0 : 1,
            borderColor: c.muted,
          }}
        />
      </View>
    </Press>
  );
}
