/*
 * Draws a box and its label as one Tap, so pressing the text toggles it too. It keeps no state:
 * onToggle carries no value, and the parent has to pass the new checked back.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from './Icon';
import { Tap } from './Tap';

type Props = { label: string; checked: boolean; onToggle: () => void };

/** Something that a client agrees to. */
export function CheckBox({ label, checked, onToggle }: Props) {
  const { c } = useTheme();
  // The border stays 2 wide in both states and only changes colour, so the box keeps its size when
  // the check appears.
  return (
    <Tap
      role="checkbox"
      label={label}
      chosen={checked}
      onPress={onToggle}
      style={{ minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 }}
    >
      <View
        style={{
          width: 28,
          height: 28,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 9,
          borderWidth: 2,
          borderColor: checked ? c.accent : c.muted,
          backgroundColor: checked ? c.accent : 'transparent',
        }}
      >
        {checked && <Icon name="check" color={c.onAccent} size={16} />}
      </View>
      <T size={15} weight="600" style={{ flex: 1 }}>
        {label}
      </T>
    </Tap>
  );
}
