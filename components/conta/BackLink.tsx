/*
 * Draws a chevron and a short text as one pressable row; where it leads is up to the caller's
 * `onPress`.
 */
import { Ico } from '@/components/ui/Ico';
import { Press } from '@/components/ui/Press';
import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * `label` is the text on the screen, while `accessibilityLabel` goes to `Press` as its label, so
 * the two can differ.
 */
type Props = { label: string; accessibilityLabel: string; onPress: () => void };

/** A way back above a heading. */
export function BackLink({ label, accessibilityLabel, onPress }: Props) {
  const { c, fs } = useTheme();
  return (
    <Press
      label={accessibilityLabel}
      onPress={onPress}
      hitSlop={8}
      style={{ flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 4, minHeight: 44 }}
    >
      <Ico name="chevron-back" size={fs(18)} color={c.accentInk} />
      <T size={14} weight="700" tone="accent">
        {label}
      </T>
    </Press>
  );
}
