/*
 * Checks the drawn QR code by its SVG text: where the modules start, and how much margin a printed
 * one has.
 */
import { qrPath, qrSvgString } from './qr';

test('the corner mark stands in the corner of the grid', () => {
  const { d, size } = qrPath('https://velmora.example');
  expect(size).toBe(25);
  expect(d.match(/M\d+ 0h1v1h-1z/g)?.slice(0, 7)).toEqual(
    [0, 1, 2, 3, 4, 5, 6].map((x) => `M${x} 0h1v1h-1z`),
  );
  // The corner mark is seven modules wide, and the one after it must stay light.
  expect(d).not.toContain('M7 0h');
});

test('a printed code has its light margin on every side', () => {
  // 25 modules and a margin of 4 on both sides make 33.
  expect(qrSvgString('https://velmora.example', 150)).toMatch(
    /^<svg [^>]*width="150" height="150" viewBox="-4 -4 33 33"[^>]*><rect x="-4" y="-4" width="33" height="33" fill="#fff"\/>/,
  );
});
