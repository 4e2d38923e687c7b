import { widthOf } from './textWidth';

/** Whatever letters were chosen, this much can still be read. */
const SMALLEST = 12;

/** The size at which an example is read whole in an empty input: cut, it would explain nothing. */
export function fitExample(example: string, size: number, room: number): number {
  return Math.min(size, Math.max(SMALLEST, room / widthOf(example)));
}
