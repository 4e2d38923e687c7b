import { code128 } from './code128';
import { ean13 } from './ean13';

const HEIGHT = 40;
/** Light modules at both ends; scanners look for them. */
const MARGIN = 6;

/** A bar code for paper, as wide as there is room: EAN-13 where the code is one, otherwise Code 128. */
export function barsSvg(code: string): string {
  const modules = ean13(code);
  const widths = modules ? [...modules].map(() => 1) : code128(code);
  const isDark = (place: number) => (modules ? modules[place] === '1' : place % 2 === 0);
  let x = 0;
  const bars = widths.map((width, place) => {
    const bar = isDark(place) ? `<rect x="${x}" y="0" width="${width}" height="${HEIGHT}"/>` : '';
    x += width;
    return bar;
  });
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-${MARGIN} 0 ${x + 2 * MARGIN} ${HEIGHT}" ` +
    `preserveAspectRatio="none" width="100%" height="${HEIGHT}">${bars.join('')}</svg>`
  );
}
