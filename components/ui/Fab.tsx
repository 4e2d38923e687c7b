import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { tap } from '@/native/haptics';

import { Ico } from './Ico';
import { useBottomInset } from './InTabsContext';
import { Press } from './Press';
import { T } from './T';

type Props = { label: string; onPress: () => void; icon?: IconName };

/** The main thing to do on a screen, floating at its bottom right. Its place is the `fab` of `Screen`. */
export function Fab({ label, onPress, icon = 'add' }: Props) {
  const { c, fs } = useTheme();
  const bottom = useBottomInset();
  const press = () => {
    tap();
    onPress();
  };
  return (
    <Press
      label={label}
      onPress={press}
      shrinkTo={0.95}
      style={{
        position: 'absolute',
        right: 22,
        bottom: 20 + bottom,
        height: 60,
        paddingHorizontal: 22,
        borderRadius: 30,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        backgroundColor: c.accent,
        boxShadow: `0px 3px 8px ${c.accent}40`,
      }}
    >
      <Ico name={icon} size={fs(24)} color={c.onAccent} />
      <T weight="800" style={{ color: c.onAccent }}>
        {label}
      </T>
    </Press>
  );
}
