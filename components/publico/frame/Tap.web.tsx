import { View, type ViewStyle } from 'react-native';

import { focusRing } from '@/components/ui/focusRing';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { TapProps } from './Tap';

/** The browser's own clicks do: the toolkit's way of telling presses apart would have to be loaded first. */
export function Tap({ label, role = 'button', chosen, busy, disabled, onPress, style, children }: TapProps) {
  const { c } = useTheme();
  const isButton = role === 'button';
  const events: object = {
    onClick: disabled ? undefined : onPress,
    // A button of the browser knows its keys by itself.
    onKeyDown: isButton ? undefined : onSpace(onPress),
  };
  return (
    <View
      {...events}
      role={role}
      aria-label={label}
      aria-busy={busy}
      aria-disabled={disabled}
      {...(isButton ? { 'aria-pressed': chosen } : { 'aria-checked': chosen })}
      style={[focusRing(c.text), FEEL, style]}
    >
      {children}
    </View>
  );
}

const FEEL = {
  cursor: 'pointer',
  touchAction: 'manipulation',
  userSelect: 'none',
  WebkitTapHighlightColor: 'rgba(128, 128, 128, 0.25)',
} as ViewStyle;

const onSpace = (press: () => void) => (event: KeyboardEvent) => {
  if (event.key !== ' ' && event.key !== 'Enter') return;
  event.preventDefault();
  press();
};
