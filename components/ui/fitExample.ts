const NARROW = /[fijlrtI .,:;'"!|()/·-]/;
const WIDE = /[A-Zmw@%…]/;
/** Whatever letters were chosen, this much can still be read. */
const SMALLEST = 12;

/** The size at which an example is read whole in an empty input: cut, it would explain nothing. */
export function fitExample(example: string, size: number, room: number): number {
  return Math.min(size, Math.max(SMALLEST, room / widthOf(example)));
}

/** Near enough, as a part of the letters' height. */
function widthOf(text: string): number {
  const widths = Array.from(text, (letter) => (NARROW.test(letter) ? 0.31 : WIDE.test(letter) ? 0.76 : 0.57));
  return widths.reduce((sum, width) => sum + width, 0);
}
