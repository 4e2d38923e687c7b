/*
 * Shows a signature without taking input: the path passes through `drawable` before `Ink` draws it
 * in the theme's text colour, and whatever reaches past the given height is cut off.
 */
import { View } from 'react-native';

import { drawable } from '@/lib/clientes/fichas/signature';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ink } from './Ink';

/** A signature as it was drawn, in its own size. */
export function SignatureView({ d, height = 120 }: { d: string; height?: number }) {
  const { c } = useTheme();
  return (
    <View
      role="img"
      aria-label="Assinatura"
      style={{ height, overflow: 'hidden', borderRadius: 12, backgroundColor: c.surface2 }}
    >
      <Ink d={drawable(d)} color={c.text} />
    </View>
  );
}
