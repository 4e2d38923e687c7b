import { contrastRatio } from '@/lib/theme/light';

import type { PageStyle } from './pageStyle';

/** Whether text can be read on a photo under a veil. */

/** The contrast that text needs. */
const NEEDED = 4.5;
const LIGHT_VEIL = 0.93;
const DARK_TEXT = 0.006;

/** The photo as it shows through the veil: black for a dark page, nearly white for a light one. */
export const effectiveLuma = (luma: number, overlay: number, dark = true): number =>
  luma * (1 - overlay) + (dark ? 0 : LIGHT_VEIL * overlay);

export const textContrast = (luma: number, overlay: number, dark = true): number =>
  contrastRatio(dark ? 1 : DARK_TEXT, effectiveLuma(luma, overlay, dark));

/** The weakest veil, in steps of 5 %, under which text reads well. */
export function minOverlay(luma: number, target = NEEDED, dark = true): number {
  for (let step = 0; step < 18; step++) {
    if (textContrast(luma, step / 20, dark) >= target) return step / 20;
  }
  return 0.9;
}

interface ContrastCheck {
  ok: boolean;
  /** Null when nothing is known of the photo. */
  ratio: number | null;
  /** The veil that would do. */
  need: number | null;
}

export function contrastCheck({ bg, overlay }: PageStyle, dark = true): ContrastCheck {
  const luma = bg?.luma ?? null;
  if (luma === null) return { ok: true, ratio: null, need: null };
  const ratio = textContrast(luma, overlay, dark);
  return { ok: ratio >= NEEDED, ratio: Math.round(ratio * 10) / 10, need: minOverlay(luma, NEEDED, dark) };
}
