/*
 * Lays line art in a single colour over the top right of its parent, with opacity alone setting
 * the parts apart.
 */
import { StyleSheet } from 'react-native';
import { G, Path } from 'react-native-svg';

import { Canvas } from './Canvas';

type Props = { color: string; height?: number; band?: boolean };

/** Curves and a returning arrow over the top right of a card. */
export function HeaderArt({ color, height = 120, band = true }: Props) {
  // `slice` fills the box without distortion and `xMax` holds the right edge, so a narrow card
  // loses the left of the drawing: at 300 wide and 120 high, 60 of the 360 units go.
  return (
    <Canvas
      grid={[360, 120]}
      width="100%"
      height={height}
      preserveAspectRatio="xMaxYMid slice"
      style={styles.topRight}
    >
      {band && (
        <Path d="M180 120C232 112 300 96 360 60V0H230C232 48 214 92 180 120z" fill={color} opacity={0.1} />
      )}
      <G fill="none" stroke={color} strokeLinecap="round" strokeLinejoin="round">
        <Path d="M220 120C262 112 316 96 360 68" strokeWidth={1.5} opacity={0.35} />
        <Path d="M250 120C286 114 326 102 360 80" strokeWidth={1.5} opacity={0.25} />
        <Path d="M316 22A22 22 0 1 0 322 37M314 14v9h9" strokeWidth={3} opacity={0.55} />
      </G>
    </Canvas>
  );
}

const styles = StyleSheet.create({ topRight: { position: 'absolute', top: 0, right: 0 } });
