/*
 * Small pressable line of icon and text, with a spoken label of its own that can say more than the
 * visible one.
 */
import { Ico } from '@/components/ui/Ico';
import { Press } from '@/components/ui/Press';
import { T } from '@/components/ui/T';
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { icon: IconName; label: string; accessibilityLabel: string; onPress: () => void };

/** A way back above a heading. */
export function SmallLink({ icon, label, accessibilityLabel, onPress }: Props) {
  const { c, fs } = useTheme();
  // `flex-start` keeps the pressable area as wide as its content instead of the whole row; the
  // minimum height and `hitSlop` make up for the small text.
  return (
    <Press
      label={accessibilityLabel}
      onPress={onPress}
      hitSlop={8}
      style={{ flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 4, minHeight: 44 }}
    >
      <Ico name={icon} size={fs(18)} color={c.accentInk} />
      <T size={14} weight="700" tone="accent">
        {label}
      </T>
    </Press>
  );
}
