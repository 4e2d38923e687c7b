/** Red, green and blue, from 0 to 255. */
type Channels = [r: number, g: number, b: number];

/** Of a colour "#RRGGBB". */
export function channels(color: string): Channels {
  const value = parseInt(color.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
}

export const toHex = (color: number[]): string =>
  `#${color.map((channel) => Math.round(channel).toString(16).padStart(2, '0')).join('')}`;

/** Relative luminance, from 0 (black) to 1 (white), as WCAG 2.0 defines it. */
export const luminance = (color: string): number => lightOf(...channels(color));

/** The luminance of a pixel, whose channels go up to 255. */
export const lightOf = (r: number, g: number, b: number): number =>
  0.2126 * linear(r) + 0.7152 * linear(g) + 0.0722 * linear(b);

function linear(channel: number): number {
  const part = channel / 255;
  return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
}

/** Of two luminances: from 1 (the same) to 21 (black on white), as WCAG 2.0 defines it. */
export const contrastRatio = (a: number, b: number): number =>
  (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);

export const contrast = (a: string, b: string): number => contrastRatio(luminance(a), luminance(b));

const STEPS = 50;

/** The colour itself where it can be read on a background, or else its nearest shade towards `text` that can. */
export function legible(color: string, background: string, text: string, enough: number): string {
  if (contrast(color, background) >= enough) return color;
  const [start, end] = [lightness(color), lightness(text)];
  for (let step = 1; step < STEPS; step++) {
    const shade = withLightness(color, start + ((end - start) * step) / STEPS);
    if (contrast(shade, background) >= enough) return shade;
  }
  return text;
}

/** From 0 to 1, as in HSL. */
const lightness = (color: string): number =>
  (Math.max(...channels(color)) + Math.min(...channels(color))) / 510;

/** Keeps hue and saturation: a brown becomes a lighter brown and not a grey. */
function withLightness(color: string, to: number): string {
  const from = lightness(color);
  const room = (light: number) => 1 - Math.abs(2 * light - 1);
  const spread = room(to) / (room(from) || 1);
  return toHex(channels(color).map((channel) => 255 * to + (channel - 255 * from) * spread));
}
