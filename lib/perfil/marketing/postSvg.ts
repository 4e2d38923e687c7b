/*
 * Draws a post as an SVG of fixed size. Title and caption are cleaned by imageText and broken by
 * wrap, since SVG text doesn't break by itself; the brand is only wrapped. Each line then becomes
 * a text element at a computed height, with colours from one of two palettes.
 */
import { markup } from '@/lib/impressos/markup';

import { imageText, wrap } from './imageWords';

export interface PostPicture {
  title: string;
  caption: string;
  /** Whose post it is. */
  brand: string;
  footer?: string;
  dark: boolean;
  /** Stands above the title: "Dica", "Dia das Mães". */
  tag?: string;
}

/**
 * Both palettes need the same keys, as postSvg picks one and reads all four.
 */
const LIGHT = { background: '#F4F7F5', text: '#0E1A14', muted: '#4A5A52', accent: '#00724A' };
const DARK = { background: '#121212', text: '#F5F5F5', muted: '#B8B8B8', accent: '#2EE59D' };

/** The picture of a post, square as Instagram shows it. */
export function postSvg({ title, caption, brand, footer, dark, tag }: PostPicture): string {
  const { background, text, muted, accent } = dark ? DARK : LIGHT;
  const titleLines = wrap(imageText(title), 18, 3);
  // Moves down with the title: 426 after one line, 618 after three. Six caption lines then end at
  // 918, above the brand at 990.
  const captionTop = 300 + 96 * titleLines.length + 30;
  return markup`<svg xmlns="http://www.w3.org/2000/svg" width="1080" height="1080" viewBox="0 0 1080 1080">
<rect x="0" y="0" width="1080" height="1080" fill="${background}"/>
<rect x="0" y="1040" width="1080" height="40" fill="${accent}"/>
<circle cx="960" cy="120" r="220" fill="${accent}" fill-opacity="0.10"/>
${tag && pill(tag, accent)}
${titleLines.map((line, place) => words(line, 300 + 96 * place, 84, 800, text))}
${wrap(imageText(caption), 34, 6).map((line, place) => words(line, captionTop + 60 * place, 44, 500, muted))}
${wrap(brand, 38, 1).map((line) => words(line, 990, 40, 800, text))}
${footer && words(footer, 1025, 26, 500, muted)}
</svg>`.text;
}

/**
 * The width is estimated from the number of letters: 12 give 40 + 22 * 12 = 304, and from 35 on it
 * stays at 800.
 */
const pill = (tag: string, accent: string) =>
  markup`<rect x="90" y="150" width="${Math.min(800, 40 + 22 * tag.length)}" height="56" rx="28" fill="${accent}" fill-opacity="0.16"/>
${words(tag.toUpperCase(), 189, 30, 800, accent, 118)}`;

/**
 * In SVG, y is the baseline, not the top of the letters.
 */
const words = (text: string, y: number, size: number, weight: number, color: string, x = 90) =>
  markup`<text x="${x}" y="${y}" font-family="Inter, Roboto, Arial, sans-serif" font-size="${size}" font-weight="${weight}" fill="${color}">${text}</text>`;
