import { encode } from 'uqr';

/** Light modules around a printed code; scanners look for them. */
const MARGIN = 4;

/** The dark modules of a text's QR code as one vector path, on a grid of `size` by `size`. */
export function qrPath(text: string): { d: string; size: number } {
  const { data, size } = encode(text, { ecc: 'M', border: 0 });
  const modules = data.flatMap((row, y) => row.map((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : '')));
  return { d: modules.join(''), size };
}

/** A QR code for printed documents. */
export function qrSvgString(text: string, side = 180): string {
  const { d, size } = qrPath(text);
  const grid = size + 2 * MARGIN;
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}" ` +
    `viewBox="-${MARGIN} -${MARGIN} ${grid} ${grid}" shape-rendering="crispEdges">` +
    `<rect x="-${MARGIN}" y="-${MARGIN}" width="${grid}" height="${grid}" fill="#fff"/>` +
    `<path d="${d}" fill="#000"/></svg>`
  );
}
