import Svg, { Path } from 'react-native-svg';

export interface InkProps {
  /** SVG path; its coordinates are those of the surface. */
  d: string;
  color: string;
}

/** A pen's line over the whole of a surface, cut off where that ends. Touches pass through it. */
export function Ink({ d, color }: InkProps) {
  return (
    <Svg width="100%" height="100%" pointerEvents="none" importantForAccessibility="no-hide-descendants">
      <Path d={d} stroke={color} strokeWidth={2.4} strokeLinecap="round" strokeLinejoin="round" fill="none" />
    </Svg>
  );
}
