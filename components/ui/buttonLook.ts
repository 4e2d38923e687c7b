import type { StyleProp, ViewStyle } from 'react-native';

import type { ThemeColors } from '@/lib/theme/colors';

export type ButtonVariant = 'primary' | 'secondary' | 'ghost' | 'danger' | 'success';

/** The kit's button and the lighter one of the client pages differ in their icons and in how they move. */
export type ButtonProps<Icon> = {
  label: string;
  /** While a promise that it gives is open, the button shows a spinner and takes no second press. */
  onPress: (() => void) | (() => Promise<unknown>);
  icon?: Icon;
  variant?: ButtonVariant;
  small?: boolean;
  /** Icon above the label, for several buttons side by side. */
  stacked?: boolean;
  disabled?: boolean;
  /** The same for what its own press didn't begin. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Where a screen reader should say more than the label. */
  accessibilityLabel?: string;
};

type Look = { fill: string; ink: string; border: string };

export function buttonLook(c: ThemeColors, variant: ButtonVariant): Look {
  // The light theme's green is too pale on its own tint to read well.
  const greenInk = c.green.toUpperCase() === '#00724A' ? '#005C3B' : c.green;
  const looks: Record<ButtonVariant, Look> = {
    primary: { fill: c.accent, ink: c.onAccent, border: c.accent },
    secondary: { fill: c.surface2, ink: c.text, border: c.border },
    ghost: { fill: 'transparent', ink: c.accentInk, border: 'transparent' },
    danger: { fill: c.dangerSoft, ink: c.danger, border: c.dangerSoft },
    success: { fill: c.greenSoft, ink: greenInk, border: c.greenSoft },
  };
  return looks[variant];
}
