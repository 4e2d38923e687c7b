/*
 * Fills a screen with placeholder blocks inside one Pulse, so that they fade in step, and writes
 * the label below them, outside the fading. It keeps no state and doesn't know when loading ends:
 * whoever draws it has to replace it.
 */
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Bone } from './Bone';
import { Pulse } from './Pulse';
import { T } from './T';

type Props = { label?: string };

/** A whole screen of placeholders, shaped like a home, until its data is ready. */
export function Loading({ label = 'Carregando…' }: Props) {
  const { c, sp } = useTheme();
  // Added to the top padding because the root's background runs up under the status bar: with an
  // inset of 40 and a spacing of 16 the first block starts at 56.
  const { top } = useSafeAreaInsets();
  // The row of four squares doesn't wrap and needs 4 × 58 + 3 × 14 = 274 between the side
  // paddings, which matters on narrow phones.
  return (
    <View
      role="progressbar"
      aria-label={label}
      style={{ flex: 1, backgroundColor: c.bg, paddingHorizontal: sp(22), paddingTop: top + sp(16) }}
    >
      <Pulse>
        <View style={{ flexDirection: 'row', gap: 12, marginBottom: sp(18) }}>
          <Bone w={44} h={44} r={12} />
          <View style={{ gap: 6 }}>
            <Bone w={90} h={12} />
            <Bone w={150} h={16} />
          </View>
        </View>
        <Bone w="100%" h={44} r={14} style={{ marginBottom: sp(16) }} />
        <Bone w="100%" h={150} r={24} style={{ marginBottom: sp(18) }} />
        <View style={{ flexDirection: 'row', gap: 14, marginBottom: sp(20) }}>
          {[0, 1, 2, 3].map((column) => (
            <View key={column} style={{ alignItems: 'center', gap: 6 }}>
              <Bone w={58} h={58} r={18} />
              <Bone w={46} h={10} />
            </View>
          ))}
        </View>
        <Bone w="100%" h={110} r={20} style={{ marginBottom: sp(14) }} />
        <Bone w="100%" h={90} r={20} />
      </Pulse>
      <T size={13} tone="muted" style={{ marginTop: sp(18), textAlign: 'center' }}>
        {label}
      </T>
    </View>
  );
}
