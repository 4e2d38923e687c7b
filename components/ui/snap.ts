interface Scale {
  min: number;
  max: number;
  step: number;
}

/** The nearest step of a scale; its ends hold whatever is beyond them. */
export function snap(value: number, { min, max, step }: Scale): number {
  const nearest = Math.round((value - min) / step) * step + min;
  // Without the traces that tenths leave in binary.
  return Number(Math.min(max, Math.max(min, nearest)).toFixed(4));
}
