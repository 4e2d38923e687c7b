/*
 * Shows a lone icon on a square tile that can be pressed; the label goes to `Press`, as there is
 * no text to read out. The icon is sized through `fs`, the tile stays at 48.
 */
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ico } from './Ico';
import { Press } from './Press';

type Props = {
  icon: IconName;
  /** Says to a screen reader what the icon shows. */
  label: string;
  onPress?: () => void;
  /** The icon's colour. */
  tone?: string;
  disabled?: boolean;
};

export function IconButton({ icon, label, onPress, tone, disabled }: Props) {
  const { c, fs } = useTheme();
  // The `hitSlop` of 8 on each side widens the touch area from 48 to as much as 64.
  return (
    <Press
      label={label}
      onPress={onPress}
      disabled={disabled}
      hitSlop={8}
      style={{
        width: 48,
        height: 48,
        borderRadius: 12,
        backgroundColor: c.surface2,
        alignItems: 'center',
        justifyContent: 'center',
        opacity: disabled ? 0.45 : 1,
      }}
    >
      <Ico name={icon} size={fs(22)} color={tone ?? c.text} />
    </Press>
  );
}
