/*
 * Checks the width of columns and whether they scroll, from ample room down to too little.
 */
import { columnWidth } from './columnWidth';

// With 294 for three, 1.96 columns would be in sight; room for one and a half makes each 196.
test.each([
  ['one alone takes all the room, however little', 90, 1, 150, '90'],
  ['two share a wide screen', 700, 2, 150, '350'],
  ['two that lack a few pixels fit', 294, 2, 150, '147'],
  ['two that lack more go on beside the screen', 264, 2, 150, '150 scrolls'],
  ['a third that would begin at the very edge shows', 294, 3, 150, '196 scrolls'],
  ['in the largest letters a good piece of the second shows', 266, 2, 225, '209 scrolls'],
])('%s', (_, room, count, wanted, expected) => {
  const { width, scrolls } = columnWidth(room, count, wanted);
  expect(`${Math.round(width)}${scrolls ? ' scrolls' : ''}`).toBe(expected);
});
