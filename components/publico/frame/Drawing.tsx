import Svg, { Path } from 'react-native-svg';

export interface DrawingProps {
  /** Side of the square grid that the paths are drawn on. */
  grid: number;
  /** Side of the picture on the screen. */
  size: number;
  /** Becomes smaller where there is less room. */
  fits?: boolean;
  paths: { d: string; fill?: string; stroke?: string; strokeWidth?: number }[];
}

/** A small vector picture that screen readers pass over. */
export function Drawing({ grid, size, paths }: DrawingProps) {
  return (
    <Svg
      viewBox={`0 0 ${grid} ${grid}`}
      width={size}
      height={size}
      fill="none"
      strokeLinecap="round"
      strokeLinejoin="round"
      importantForAccessibility="no-hide-descendants"
    >
      {paths.map((path) => (
        <Path key={path.d} {...path} />
      ))}
    </Svg>
  );
}
