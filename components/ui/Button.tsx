import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';
import type { ThemeColors } from '@/lib/theme/colors';
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { tap } from '@/native/haptics';
import { FitText } from './FitText';
import { Ico } from './Ico';
import { Press } from './Press';

export type ButtonVariant = 'primary' | 'secondary' | 'ghost' | 'danger' | 'success';

type Props = {
  label: string;
  onPress: () => void;
  icon?: IconName;
  variant?: ButtonVariant;
  small?: boolean;
  /** Icon above the label, for several buttons side by side. */
  stacked?: boolean;
  disabled?: boolean;
  /** Shows a spinner and takes no presses. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Where a screen reader should say more than the label. */
  accessibilityLabel?: string;
};

export function Button({ variant = 'primary', small, stacked, loading, disabled, style, ...props }: Props) {
  const { label, onPress, icon, accessibilityLabel = label } = props;
  const { c, fs, sp } = useTheme();
  const look = looks(c)[variant];
  const form = stacked ? 'stacked' : small ? 'small' : 'normal';
  const iconSize = fs(small ? 17 : 19);

  const press = () => {
    if (loading) return;
    if (variant === 'primary' || variant === 'success') tap();
    onPress();
  };

  return (
    <Press
      label={accessibilityLabel}
      onPress={press}
      disabled={disabled}
      busy={loading}
      shrinkTo={loading ? 1 : small ? 0.96 : 0.975}
      hitSlop={6}
      style={[
        {
          minHeight: { normal: 52, small: 44, stacked: 54 }[form],
          maxWidth: '100%',
          flexDirection: stacked ? 'column' : 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: stacked ? 2 : 8,
          borderRadius: 14,
          borderWidth: variant === 'secondary' ? 1.5 : 1,
          borderColor: look.border,
          backgroundColor: look.fill,
          opacity: disabled ? 0.45 : 1,
        },
        stacked ? { padding: 6 } : { paddingHorizontal: sp(small ? 12 : 18) },
        variant === 'primary' && !disabled && { boxShadow: '0px 1px 3px rgba(0, 0, 0, 0.16)' },
        style,
      ]}
    >
      {loading ? (
        <ActivityIndicator size={iconSize} color={look.ink} />
      ) : (
        icon && <Ico name={icon} size={iconSize} color={look.ink} />
      )}
      <FitText
        size={fs({ normal: 16, small: 14, stacked: 13 }[form])}
        color={look.ink}
        style={{ letterSpacing: 0.1, textAlign: 'center' }}
      >
        {label}
      </FitText>
    </Press>
  );
}

function looks(c: ThemeColors): Record<ButtonVariant, { fill: string; ink: string; border: string }> {
  // The light theme's green is too pale on its own tint to read well.
  const greenInk = c.green.toUpperCase() === '#00724A' ? '#005C3B' : c.green;
  return {
    primary: { fill: c.accent, ink: c.onAccent, border: c.accent },
    secondary: { fill: c.surface2, ink: c.text, border: c.border },
    ghost: { fill: 'transparent', ink: c.accent, border: 'transparent' },
    danger: { fill: c.dangerSoft, ink: c.danger, border: c.dangerSoft },
    success: { fill: c.greenSoft, ink: greenInk, border: c.greenSoft },
  };
}
