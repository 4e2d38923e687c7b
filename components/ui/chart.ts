export type ChartDatum = { label: string; value: number };

/** `max` is never below 1, so that empty charts can be drawn by it, and `min` never above 0. `best` is the first of equals. */
export function chartStats(values: number[]) {
  const sum = values.reduce((total, value) => total + value, 0);
  return {
    max: Math.max(1, ...values),
    min: Math.min(0, ...values),
    avg: sum / Math.max(1, values.length),
    best: values.indexOf(Math.max(...values)),
  };
}

/** How much a value differs from the one before it, in whole percent; null where nothing can be compared. */
export function deltaPct(values: number[], index: number): number | null {
  const value = values[index];
  const before = values[index - 1];
  if (value === undefined || !before) return null;
  return Math.round(((value - before) / Math.abs(before)) * 100);
}

export function deltaText(percent: number | null): string {
  if (percent === null) return '';
  if (percent === 0) return 'igual ao anterior';
  return `${percent > 0 ? '+' : '−'}${Math.abs(percent)}% vs anterior`;
}
