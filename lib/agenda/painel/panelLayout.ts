/** How the panel at the front desk is laid out in a window. */
export const panelLayout = (width: number, height: number): 'paisagem' | 'retrato' =>
  width > height && width >= 900 ? 'paisagem' : 'retrato';

/** What its sizes are multiplied by: a screen on the wall is read from afar. */
export const panelScale = (width: number, height: number): number =>
  Math.min(1.6, Math.max(1, Math.min(width, height) / 600));
