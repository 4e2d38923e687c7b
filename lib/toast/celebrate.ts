import { createListeners } from '@/lib/data/listeners';

const { listen, tell } = createListeners<[payload?: unknown]>();

/** Announces a moment worth a burst of confetti: a payment received, a next visit booked. */
export const celebrate = tell;

export const onCelebrate = listen;

export const CONFETTI_COLORS = ['#2EE59D', '#00724A', '#FFC23D', '#6CC0FF', '#FF9C87', '#9DB2FF'] as const;

export type ConfettiPiece = {
  /** How far the piece is thrown from the centre. */
  dx: number;
  dy: number;
  color: string;
  w: number;
  h: number;
  /** In degrees. */
  rot: number;
};

/** Pieces fanned out upwards, from 160° on the left to 20° on the right. */
export function confettiPieces(length = 14): ConfettiPiece[] {
  return Array.from({ length }, (_, i) => {
    const angle = ((-160 + (140 * i) / Math.max(1, length - 1)) * Math.PI) / 180;
    const distance = 90 + ((37 * i) % 60);
    return {
      dx: Math.cos(angle) * distance,
      dy: Math.sin(angle) * distance,
      color: CONFETTI_COLORS[i % CONFETTI_COLORS.length]!,
      w: 6 + 2 * (i % 3),
      h: i % 2 ? 10 : 6,
      rot: (47 * i) % 360,
    };
  });
}
