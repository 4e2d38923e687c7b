import { Pressable } from 'react-native';

import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { focusRing } from './focusRing';
import { Ico } from './Ico';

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
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      disabled={disabled}
      hitSlop={8}
      style={({ pressed }) => [
        focusRing(c.text),
        {
          width: 48,
          height: 48,
          borderRadius: 12,
          backgroundColor: c.surface2,
          alignItems: 'center',
          justifyContent: 'center',
          opacity: disabled ? 0.45 : pressed ? 0.7 : 1,
        },
      ]}
    >
      <Ico name={icon} size={fs(22)} color={tone ?? c.text} />
    </Pressable>
  );
}
