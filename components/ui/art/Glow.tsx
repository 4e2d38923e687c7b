/*
 * Paints light and shadow as radial gradients that run from a given opacity down to zero. `Glow`
 * fills a 100 × 100 square, which is the grid of `Backdrop`, while `SoftEllipse` fills an ellipse
 * of any place and size.
 */
import { useId } from 'react';
import { Ellipse, RadialGradient, Rect, Stop } from 'react-native-svg';

export const GLOW_GREEN = '#2EE59D';
export const GLOW_CYAN = '#3DD9F5';

type Props = {
  color: string;
  /**
   * In units of the 100 × 100 grid, like `radius`. A point in a corner, such as [0, 100], shows a
   * quarter of the light.
   */
  at: readonly [x: number, y: number];
  radius: number;
  opacity: number;
};

/** Light over a backdrop that fades out from a point. */
export function Glow({ color, at: [x, y], radius, opacity }: Props) {
  const id = useId();
  return (
    <>
      <RadialGradient id={id} gradientUnits="userSpaceOnUse" cx={x} cy={y} fx={x} fy={y} r={radius}>
        <Stop offset={0} stopColor={color} stopOpacity={opacity} />
        <Stop offset={1} stopColor={color} stopOpacity={0} />
      </RadialGradient>
      <Rect width={100} height={100} fill={`url(#${id})`} />
    </>
  );
}

type Soft = { cx: number; cy: number; rx: number; ry: number; color?: string; opacity: number };

/** A shadow, or light, that is gone where its ellipse ends. */
export function SoftEllipse({ color = '#000000', opacity, ...ellipse }: Soft) {
  // This gradient names no units, so it stretches with the ellipse's own box and reaches zero at
  // the rim on both axes.
  const id = useId();
  return (
    <>
      <RadialGradient id={id}>
        <Stop offset={0} stopColor={color} stopOpacity={opacity} />
        <Stop offset={1} stopColor={color} stopOpacity={0} />
      </RadialGradient>
      <Ellipse {...ellipse} fill={`url(#${id})`} />
    </>
  );
}
