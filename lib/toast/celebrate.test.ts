/*
 * Checks who hears of a celebration, and the numbers of the first and last confetti piece.
 */
import { celebrate, confettiPieces, onCelebrate } from './celebrate';

test('listeners hear of a celebration until they leave', () => {
  const listener = jest.fn();
  const leave = onCelebrate(listener);
  onCelebrate(listener);
  celebrate('pago');
  leave();
  celebrate();
  expect(listener.mock.calls).toEqual([['pago']]);
});

test('confetti is thrown upwards, from left to right', () => {
  const pieces = confettiPieces();
  expect(pieces[0]).toMatchObject({ color: '#2EE59D', w: 6, h: 6, rot: 0 });
  // 47 × 13 is 611, and a full turn less leaves 251.
  expect(pieces[13]).toMatchObject({ color: '#00724A', w: 8, h: 10, rot: 251 });
  // Piece 13 flies 90 + 481 % 60 = 91 at -20°; a negative dy points up the screen.
  expect([pieces[0]!.dx, pieces[0]!.dy, pieces[13]!.dx, pieces[13]!.dy].map((n) => n.toFixed(2))).toEqual([
    '-84.57',
    '-30.78',
    '85.51',
    '-31.12',
  ]);
});
