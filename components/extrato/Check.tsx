/*
 * Draws a checkbox that keeps no state: the tick follows `on`, and a press is only reported
 * through `onPress`.
 */
import { View } from 'react-native';

import { Ico, Press } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The parent has to flip `on` after a press, or the tick stays as it was. `label` names the box
 * for assistive technology, as nothing visible here does.
 */
type Props = { on: boolean; label: string; onPress: () => void };

/** A box to tick, on a line that does something else when it is pressed. */
export function Check({ on, label, onPress }: Props) {
  // The 24-point box sits in a 44-point press area, so the target stays large.
  const { c, fs } = useTheme();
  return (
    <Press
      role="checkbox"
      label={label}
      selected={on}
      hitSlop={8}
      onPress={onPress}
      style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 10 }}
    >
      <View
        style={{
          width: 24,
          height: 24,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 7,
          borderWidth: 2,
          borderColor: on ? c.accent : c.muted,
          backgroundColor: on ? c.accent : 'transparent',
        }}
      >
        {on && <Ico name="checkmark" size={fs(16)} color={c.onAccent} />}
      </View>
    </Press>
  );
}
