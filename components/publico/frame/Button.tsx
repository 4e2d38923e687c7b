import type { StyleProp, ViewStyle } from 'react-native';

import { T } from '@/components/ui/T';
import type { PageIcon } from '@/lib/publico/icons';
import type { ThemeColors } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from './Icon';
import { Tap } from './Tap';

type Variant = 'primary' | 'secondary' | 'ghost' | 'danger' | 'success';

type Props = {
  label: string;
  onPress: () => void;
  icon?: PageIcon;
  variant?: Variant;
  small?: boolean;
  /** Icon above the label, for buttons side by side. */
  stacked?: boolean;
  disabled?: boolean;
  /** At work: it takes no presses. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Where a screen reader should say more than the label. */
  accessibilityLabel?: string;
};

/**
 * The button of the client pages. The kit's own brings the animation engine and the icon font, which together are
 * heavier than a whole page.
 */
export function Button({ label, onPress, icon, variant = 'primary', small, stacked, ...props }: Props) {
  const { disabled, loading, style, accessibilityLabel = label } = props;
  const { c, sp } = useTheme();
  const { fill, ink, border } = looks(c)[variant];
  return (
    <Tap
      label={accessibilityLabel}
      busy={loading}
      disabled={disabled || loading}
      onPress={onPress}
      style={[
        {
          minHeight: small ? 46 : 54,
          flexDirection: stacked ? 'column' : 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: stacked ? 4 : 8,
          paddingHorizontal: sp(stacked ? 4 : 14),
          paddingVertical: 8,
          borderRadius: 16,
          borderWidth: 1,
          borderColor: border,
          backgroundColor: fill,
          opacity: disabled || loading ? 0.45 : 1,
        },
        style,
      ]}
    >
      {icon && <Icon name={icon} color={ink} />}
      <T
        size={stacked ? 13 : small ? 14 : 16}
        weight="800"
        style={{ flexShrink: 1, color: ink, textAlign: 'center' }}
      >
        {label}
      </T>
    </Tap>
  );
}

function looks(c: ThemeColors): Record<Variant, { fill: string; ink: string; border: string }> {
  return {
    primary: { fill: c.accent, ink: c.onAccent, border: c.accent },
    secondary: { fill: c.surface2, ink: c.text, border: c.border },
    ghost: { fill: 'transparent', ink: c.accent, border: 'transparent' },
    danger: { fill: c.dangerSoft, ink: c.danger, border: c.danger },
    success: { fill: c.greenSoft, ink: c.green, border: c.green },
  };
}
