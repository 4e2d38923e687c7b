import { View, type ViewStyle } from 'react-native';

import { focusRing } from '@/components/ui/focusRing';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { TapProps } from './Tap';

/** The browser's own clicks do: the toolkit's way of telling presses apart would have to be loaded first. */
export function Tap(props: TapProps) {
  const { label, role = 'button', href, chosen, busy, disabled, onPress, style, children } = props;
  const { c } = useTheme();
  const isButton = role === 'button';
  const events: object = {
    href,
    onClick: disabled ? undefined : href ? here(onPress) : onPress,
    // Buttons and links of the browser know their keys by themselves.
    onKeyDown: isButton || href ? undefined : onSpace(onPress),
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

/** A plain click stays on the page; with a key held down it is the browser's. */
const here = (press: () => void) => (event: MouseEvent) => {
  if (event.ctrlKey || event.metaKey || event.shiftKey) return;
  event.preventDefault();
  press();
};

const onSpace = (press: () => void) => (event: KeyboardEvent) => {
  if (event.key !== ' ' && event.key !== 'Enter') return;
  event.preventDefault();
  press();
};
