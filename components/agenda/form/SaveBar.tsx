/*
 * Draws the bar with "Cancelar" and the saving button, and above them the error of the form when
 * there is one. It keeps no state: the caller says what to show and what each button does. An
 * empty `error` means none and takes no room.
 */
import { View } from 'react-native';

import { Button, SIDE, T } from '@/components/ui';
import { useBottomInset } from '@/components/ui/InTabsContext';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { label: string; error: string; saving: boolean; onSave: () => void; onCancel: () => void };

/** Stays under the thumb while the form scrolls, so that a visit is booked in three taps. */
export function SaveBar({ label, error, saving, onSave, onCancel }: Props) {
  const { c, sp } = useTheme();
  // Added to the scaled padding below, so the buttons stay clear of what covers the bottom edge.
  const bottom = useBottomInset();
  return (
    <View
      style={{
        gap: sp(8),
        paddingTop: sp(12),
        paddingBottom: sp(12) + bottom,
        paddingHorizontal: sp(SIDE),
        borderTopWidth: 1,
        borderTopColor: c.border,
        backgroundColor: c.bg,
      }}
    >
      {error !== '' && (
        <T weight="600" tone="danger" accessibilityLiveRegion="assertive">
          {error}
        </T>
      )}
      <View style={{ flexDirection: 'row', gap: 10 }}>
        <Button variant="secondary" label="Cancelar" onPress={onCancel} style={{ flex: 1 }} />
        <Button icon="checkmark" label={label} loading={saving} onPress={onSave} style={{ flex: 2 }} />
      </View>
    </View>
  );
}
