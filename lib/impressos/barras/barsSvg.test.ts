/*
 * Proves the drawn bars by reading them back with a real scanner library. `barsSvg` gives the SVG,
 * `pictureOf` paints it into pixels, and the reader must return the same text and the expected
 * format.
 */
import { readFileSync } from 'node:fs';

import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

import { barsSvg } from './barsSvg';

/**
 * Pixels for each module, the narrowest bar.
 */
const SCALE = 3;
const HEIGHT = 60;

/** Draws the bars as a camera would see them, in black and white. */
function pictureOf(svg: string): ImageData {
  // The left edge is negative because of the light margin: at -6, a bar at x 0 starts at pixel 18.
  const [left = 0, , units = 0] = /viewBox="([^"]+)"/.exec(svg)![1]!.split(' ').map(Number);
  const width = units * SCALE;
  const data = new Uint8ClampedArray(4 * width * HEIGHT).fill(255);
  for (const [, x, bar] of svg.matchAll(/<rect x="(\d+)" y="0" width="(\d+)"/g)) {
    const start = (Number(x) - left) * SCALE;
    for (let y = 0; y < HEIGHT; y += 1) {
      for (let place = start; place < start + Number(bar) * SCALE; place += 1) {
        // Blackens red, green and blue; the fourth byte keeps its 255, so the pixel stays opaque.
        data.fill(0, 4 * (y * width + place), 4 * (y * width + place) + 3);
      }
    }
  }
  return { data, width, height: HEIGHT, colorSpace: 'srgb' };
}

// The engine is read from disk and must be set before the first reading.
beforeAll(() => {
  const engine = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  prepareZXingModule({ overrides: { wasmBinary: engine.buffer as ArrayBuffer } });
});

/**
 * The signs from space to "~", codes 32 to 126.
 */
const printable = Array.from({ length: 95 }, (_, sign) => String.fromCharCode(32 + sign)).join('');

test.each([
  // Each first digit turns other digits around.
  ...['0', '1', '2', '3', '4', '5', '6', '7', '8', '9'].map((first) => [
    'EAN13',
    withCheck(`${first}89012345678`),
  ]),
  ['Code128', '7891234567891'], // wrong last digit
  ['Code128', '96385074'],
  ['Code128', '3F2A9C1B77E0'],
  ['Code128', `a${printable.slice(0, 48)}z`],
  ['Code128', `a${printable.slice(48)}z`],
])('the scanner reads a drawn %s: %s', async (format, code) => {
  const [read] = await readBarcodes(pictureOf(barsSvg(code)));
  expect(read).toMatchObject({ format, text: code });
});

function withCheck(twelve: string): string {
  // Places count from 0, so every second digit weighs 3. For 089012345678 the sum is 25 + 3 × 28 =
  // 109, and the check digit 1. The last `% 10` turns a 10 into 0.
  const sum = [...twelve].reduce((total, digit, place) => total + Number(digit) * (place % 2 ? 3 : 1), 0);
  return `${twelve}${(10 - (sum % 10)) % 10}`;
}
