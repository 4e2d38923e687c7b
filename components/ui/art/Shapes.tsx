import { Circle, Ellipse, Path, Rect } from 'react-native-svg';

import type { Shape } from '@/lib/theme/shapes';

/** Shapes of the icon grid, in the colours and lines of the group around them. */
export function Shapes({ of }: { of: Shape[] }) {
  return of.map((shape, index) => {
    switch (shape.kind) {
      case 'rect': {
        const { x, y, width, height, rx } = shape;
        return <Rect key={index} x={x} y={y} width={width} height={height} rx={rx} />;
      }
      case 'circle':
        return <Circle key={index} cx={shape.cx} cy={shape.cy} r={shape.r} />;
      case 'ellipse':
        return <Ellipse key={index} cx={shape.cx} cy={shape.cy} rx={shape.rx} ry={shape.ry} />;
      case 'path':
        return <Path key={index} d={shape.d} />;
    }
  });
}
