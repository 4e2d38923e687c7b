/*
 * Draws a plus or a minus in a circle of 44 by 44; the radius of 22 is half the side and has to
 * change with it. There is no text inside, so `label` is what names the button to a screen reader.
 */
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from '../frame/Icon';
import { Tap } from '../frame/Tap';

type Props = { icon: 'plus' | 'minus'; label: string; filled?: boolean; onPress: () => void };

export function RoundButton({ icon, label, filled, onPress }: Props) {
  const { c } = useTheme();
  return (
    <Tap
      label={label}
      onPress={onPress}
      style={{
        width: 44,
        height: 44,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 22,
        borderWidth: 1,
        borderColor: filled ? c.accent : c.border,
        backgroundColor: filled ? c.accent : c.surface2,
      }}
    >
      <Icon name={icon} color={filled ? c.onAccent : c.text} />
    </Tap>
  );
}
