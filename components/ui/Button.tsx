/*
 * Draws a button with a label and an optional icon, and turns itself busy while its action runs.
 * `variant` picks the colours, while `small` and `stacked` pick the measures. A press goes through
 * the busy check and a haptic tap before the work starts.
 */
import { ActivityIndicator } from 'react-native';

import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { tap } from '@/native/haptics';

import { buttonLook, type ButtonProps } from './buttonLook';
import { FitText, SMALLEST } from './FitText';
import { Ico } from './Ico';
import { Press } from './Press';
import { BOLD, longestWord } from './textWidth';
import { useWork } from './useBusy';

type Props = ButtonProps<IconName>;

export function Button({ variant = 'primary', small, stacked, loading, disabled, style, ...props }: Props) {
  const { label, onPress, icon, accessibilityLabel = label } = props;
  // `work` runs `onPress` and `working` tells whether it is still going on.
  const [working, work] = useWork(onPress);
  // The caller's own `loading` counts as well, so either one shows the spinner and blocks presses.
  const isBusy = loading || working;
  const { c, fs, sp } = useTheme();
  const look = buttonLook(c, variant);
  // `stacked` wins over `small` for height and letter size, though `small` still sets the icon
  // size.
  const form = stacked ? 'stacked' : small ? 'small' : 'normal';
  const iconSize = fs(small ? 17 : 19);
  const letters = fs({ normal: 16, small: 14, stacked: 13 }[form]);
  const padding = stacked ? 6 : sp(small ? 12 : 18);
  // Width that the icon and its gap add next to the label; a stacked icon sits above the text and
  // adds none. It goes into `minWidth`, together with the longest word at its smallest size and
  // the padding on both sides.
  const beside = icon && !stacked ? iconSize + 8 : 0;

  const press = () => {
    // Must come first: a press while busy gives no haptic tap and starts no second run.
    if (isBusy) return;
    if (variant === 'primary' || variant === 'success') tap();
    work();
  };

  // The caller's `style` comes last and so can override any measure above it, `minWidth` included.
  return (
    <Press
      label={accessibilityLabel}
      onPress={press}
      disabled={disabled}
      busy={isBusy}
      shrinkTo={isBusy ? 1 : small ? 0.96 : 0.975}
      hitSlop={6}
      style={[
        {
          minHeight: { normal: 52, small: 44, stacked: 54 }[form],
          // Of several on a line, those whose words would be cut go on to the next.
          minWidth: BOLD * SMALLEST * letters * longestWord(label) + beside + 2 * padding,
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
        { paddingHorizontal: padding, paddingVertical: 6 },
        variant === 'primary' && !disabled && { boxShadow: '0px 1px 3px rgba(0, 0, 0, 0.16)' },
        style,
      ]}
    >
      {isBusy ? (
        <ActivityIndicator size={iconSize} color={look.ink} />
      ) : (
        icon && <Ico name={icon} size={iconSize} color={look.ink} />
      )}
      <FitText size={letters} color={look.ink} style={{ letterSpacing: 0.1, textAlign: 'center' }}>
        {label}
      </FitText>
    </Press>
  );
}
