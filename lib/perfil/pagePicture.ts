import { lightOf } from '@/lib/theme/light';

/** Longest edges of stored pictures, in pixels, and the size that one file should stay within. */
export const MAX_EDGE = 2560;
export const LOGO_EDGE = 512;
export const MAX_BYTES = 3 * 1024 * 1024;

/** Where a picture lies so that it covers a box, with its focus as near the middle as its edges allow. */
export function coverRect(boxW: number, boxH: number, imgW: number, imgH: number, fx = 0.5, fy = 0.5) {
  const scale = Math.max(boxW / imgW, boxH / imgH);
  const [width, height] = [imgW * scale, imgH * scale];
  return {
    width: Math.ceil(width),
    height: Math.ceil(height),
    left: Math.floor(Math.min(0, Math.max(boxW - width, boxW / 2 - width * fx))),
    top: Math.floor(Math.min(0, Math.max(boxH - height, boxH / 2 - height * fy))),
    scale,
  };
}

/** The size of a picture once no edge is longer than allowed; it never grows. */
export function fitEdge(width: number, height: number, edge = MAX_EDGE): { w: number; h: number } {
  const factor = Math.min(1, edge / Math.max(width, height));
  return { w: Math.round(width * factor), h: Math.round(height * factor) };
}

/** Whether a picture covers a box without looking coarse: it may be drawn up to 12 % larger than it is. */
export const sharpEnough = (
  { w, h }: { w: number; h: number },
  boxW: number,
  boxH: number,
  pixelRatio = 1,
): boolean => Math.max(boxW / w, boxH / h) * pixelRatio <= 1.12;

/** Mean relative luminance of RGBA pixels; those nearly transparent don't count. */
export function averageLuma(pixels: ArrayLike<number>): number {
  let sum = 0;
  let counted = 0;
  for (let i = 0; i + 3 < pixels.length; i += 4) {
    if (pixels[i + 3]! < 8) continue;
    sum += lightOf(pixels[i]!, pixels[i + 1]!, pixels[i + 2]!);
    counted += 1;
  }
  return counted === 0 ? 0.5 : sum / counted;
}

const PNG = [137, 80, 78, 71];

/** The type of a picture, by its first bytes. */
export function sniffMime(bytes: ArrayLike<number>): 'image/png' | 'image/webp' | 'image/jpeg' {
  if (PNG.every((byte, place) => bytes[place] === byte)) return 'image/png';
  const letter = (place: number) => String.fromCharCode(bytes[place] ?? 0);
  return letter(0) + letter(1) + letter(8) + letter(9) === 'RIWE' ? 'image/webp' : 'image/jpeg';
}
