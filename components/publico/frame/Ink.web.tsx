/*
 * Draws the pen's line with the browser's own svg, without a viewBox, so coordinates are not
 * scaled.
 */
import type { InkProps } from './Ink';

export function Ink({ d, color }: InkProps) {
  return (
    <svg width="100%" height="100%" style={{ display: 'block', pointerEvents: 'none' }} aria-hidden>
      <path d={d} stroke={color} strokeWidth={2.4} strokeLinecap="round" strokeLinejoin="round" fill="none" />
    </svg>
  );
}
