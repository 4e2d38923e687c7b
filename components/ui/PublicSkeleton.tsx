/*
 * Draws a bordered card with a circle beside two short lines and three blocks below them. Role and
 * label are given to Pulse, which passes them on to its animated view.
 */
import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Bone } from './Bone';
import { Pulse } from './Pulse';

/** Stands for the card of a client page while it loads. */
export function PublicSkeleton() {
  const { c } = useTheme();
  // The border and background belong to Pulse itself, so the whole card fades along with its
  // blocks.
  return (
    <Pulse
      role="progressbar"
      aria-label="Carregando"
      style={{
        padding: 18,
        marginTop: 8,
        borderRadius: 18,
        borderWidth: 1,
        borderColor: c.border,
        backgroundColor: c.surface,
      }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 18 }}>
        <Bone w={56} h={56} r={28} />
        <View style={{ flex: 1, gap: 8 }}>
          <Bone w="70%" h={18} />
          <Bone w="45%" h={12} />
        </View>
      </View>
      <Bone w="100%" h={48} style={{ marginBottom: 10 }} />
      <Bone w="100%" h={48} style={{ marginBottom: 10 }} />
      <Bone w="60%" h={48} />
    </Pulse>
  );
}
