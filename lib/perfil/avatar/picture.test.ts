/*
 * Checks the cut for a wide picture, for an odd remainder and for a square.
 */
import { centredSquare } from './picture';

jest.mock('@/native/image', () => ({}));

// For 300 × 401 the remainder is 101, and half of it, 50.5, rounds to 51.
test.each([
  [2000, 1500, { side: 1500, cut: { originX: 250, originY: 0, width: 1500, height: 1500 } }],
  [300, 401, { side: 300, cut: { originX: 0, originY: 51, width: 300, height: 300 } }],
  [300, 300, { side: 300 }],
])('the square in the middle of %i × %i', (width, height, square) =>
  expect(centredSquare(width, height)).toEqual(square),
);
