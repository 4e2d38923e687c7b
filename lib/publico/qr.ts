// The app has this package too, and whatever a client page shares with the app is loaded by all client pages. Its second
// build is not shared: it comes only with the part that draws a code.
import { encode } from '@/node_modules/uqr/dist/index.cjs';

/** The dark modules of a text's QR code as one vector path, on a grid of `size` by `size`. */
export function qrPath(text: string): { d: string; size: number } {
  const { data, size } = encode(text, { ecc: 'M', border: 0 });
  const modules = data.flatMap((row, y) => row.map((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : '')));
  return { d: modules.join(''), size };
}
