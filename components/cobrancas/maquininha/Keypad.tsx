/*
 * Draws one button for each entry of KEYS and reports touches to its parent, holding no amount of
 * its own. A basis of 30% puts three keys in a row, since a fourth would need 120%, and growing
 * fills what is left.
 */
import { View } from 'react-native';

import { Press, T } from '@/components/ui';
import { KEYS, type Key } from '@/lib/cobrancas/keypad';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { tap } from '@/native/haptics';

type Props = { onKey: (key: Key) => void; onClear: () => void };

export function Keypad({ onKey, onClear }: Props) {
  const { c, sp } = useTheme();
  // Gives the haptic tap before reporting the key. A long press on ⌫ goes to onClear instead and
  // skips this function, so it gives no tap from here.
  const press = (key: Key) => {
    tap();
    onKey(key);
  };
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: sp(16) }}>
      {KEYS.map((key) => (
        <Press
          key={key}
          label={key === '⌫' ? 'Apagar' : key}
          onPress={() => press(key)}
          onLongPress={key === '⌫' ? onClear : undefined}
          pressedStyle={{ backgroundColor: c.surface2 }}
          style={{
            flexBasis: '30%',
            flexGrow: 1,
            minHeight: 58,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: 16,
            borderWidth: 1,
            borderColor: c.border,
            backgroundColor: c.surface,
          }}
        >
          <T size={24} weight="700">
            {key}
          </T>
        </Press>
      ))}
    </View>
  );
}
