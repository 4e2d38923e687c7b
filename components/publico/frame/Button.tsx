/*
 * Draws a button in the colours that buttonLook gives for its variant, and passes presses through
 * useWork, which also reports whether one is still working. While busy, a spinner takes the place
 * of the icon and Tap is disabled.
 */
import { ActivityIndicator } from 'react-native';

import { buttonLook, type ButtonProps } from '@/components/ui/buttonLook';
import { T } from '@/components/ui/T';
import { useWork } from '@/components/ui/useBusy';
import type { PageIcon } from '@/lib/publico/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from './Icon';
import { Tap } from './Tap';

type Props = ButtonProps<PageIcon>;

/**
 * The button of the client pages. The kit's own brings the animation engine and the icon font, which together are
 * heavier than a whole page.
 */
export function Button({ label, onPress, icon, variant = 'primary', small, stacked, ...props }: Props) {
  // Screen readers hear the visible label unless the caller gives another. PixCode relies on this:
  // its label changes after copying, but the spoken one stays.
  const { disabled, loading, style, accessibilityLabel = label } = props;
  const { c, sp } = useTheme();
  const { fill, ink, border } = buttonLook(c, variant);
  const [working, press] = useWork(onPress);
  // Busy comes from the caller's loading or from the button's own press; either one blocks another
  // press. Only disabled dims the button to 0.45, so a working one keeps its full colour.
  const isBusy = loading || working;
  return (
    <Tap
      label={accessibilityLabel}
      busy={isBusy}
      disabled={disabled || isBusy}
      onPress={press}
      style={[
        {
          minHeight: small ? 46 : 54,
          maxWidth: '100%',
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
          opacity: disabled ? 0.45 : 1,
        },
        style,
      ]}
    >
      {isBusy ? <ActivityIndicator color={ink} /> : icon && <Icon name={icon} color={ink} />}
      <T
        size={stacked ? 13 : small ? 14 : 16}
        weight="800"
        style={{ flexShrink: 1, minWidth: 0, color: ink, textAlign: 'center' }}
      >
        {label}
      </T>
    </Tap>
  );
}
