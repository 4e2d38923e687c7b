import { Platform, Pressable, View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { focusRing } from './focusRing';

type Props = {
  value: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  accessibilityLabel: string;
};

export function Toggle({ value, onValueChange, disabled, accessibilityLabel }: Props) {
  const { c } = useTheme();
  const change = () => onValueChange?.(!value);
  return (
    <Pressable
      role="switch"
      aria-label={accessibilityLabel}
      aria-checked={value}
      disabled={disabled}
      onPress={change}
      {...(Platform.OS === 'web' && !disabled && onSpace(change))}
      style={[
        focusRing(c.text, 0),
        {
          minWidth: 56,
          minHeight: 44,
          borderRadius: 14,
          alignItems: 'center',
          justifyContent: 'center',
          opacity: disabled ? 0.5 : 1,
        },
      ]}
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
    </Pressable>
  );
}

/** In a browser the toolkit's switch knows the Enter key only; people turn switches with the space bar. */
export function onSpace(change: () => void) {
  return {
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      if (event.key !== ' ') return;
      event.preventDefault();
      change();
    },
  };
}
