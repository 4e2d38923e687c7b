import { useMemo } from 'react';
import { View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';

import { qrPath } from '@/lib/cobrancas/qr';

/** Light modules around the code; scanners look for them. */
const MARGIN = 3;

/** The QR code of a text. It stays dark on white in the dark theme: not every scanner reads it the other way. */
export function QrSvg({ value, size = 200 }: { value: string; size?: number }) {
  const { d, size: modules } = useMemo(() => qrPath(value), [value]);
  const grid = modules + 2 * MARGIN;
  return (
    <View accessible role="img" aria-label="QR Code Pix" style={{ width: size, height: size }}>
      <Svg viewBox={`-${MARGIN} -${MARGIN} ${grid} ${grid}`} width={size} height={size}>
        <Rect x={-MARGIN} y={-MARGIN} width={grid} height={grid} rx={2} fill="#FFFFFF" />
        <Path d={d} fill="#0B1220" />
      </Svg>
    </View>
  );
}
