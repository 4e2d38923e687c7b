import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Canvas } from './Canvas';

/** A 100 × 100 grid stretched over the whole parent, behind what follows it. */
export function Backdrop({ children }: { children: ReactNode }) {
  return (
    <Canvas
      grid={[100, 100]}
      width="100%"
      height="100%"
      preserveAspectRatio="none"
      style={StyleSheet.absoluteFill}
    >
      {children}
    </Canvas>
  );
}
