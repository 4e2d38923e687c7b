/*
 * Draws `n` grey rows in a `Pulse`, which is announced as one progress bar named "Carregando".
 */
import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Bone } from './Bone';
import { Pulse } from './Pulse';

type Props = { n?: number };

/** Placeholders for the rows of a list, paler from row to row. */
export function SkeletonList({ n = 3 }: Props) {
  const { c, sp } = useTheme();
  // Each row loses 0.12 of its opacity: the first three have 1, 0.88 and 0.76. From the tenth on
  // the sum would be negative, so it is held at 0, though the row still takes up its height.
  return (
    <Pulse role="progressbar" aria-label="Carregando">
      {Array.from({ length: n }, (_, i) => (
        <View
          key={i}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 12,
            height: 76,
            padding: sp(14),
            marginBottom: sp(12),
            borderRadius: 16,
            borderWidth: 1,
            borderColor: c.border,
            backgroundColor: c.surface,
            opacity: Math.max(0, 1 - 0.12 * i),
          }}
        >
          <Bone w={44} h={44} r={12} />
          <View style={{ flex: 1, gap: 8 }}>
            <Bone w="55%" h={12} />
            <Bone w="35%" h={10} />
          </View>
        </View>
      ))}
    </Pulse>
  );
}
