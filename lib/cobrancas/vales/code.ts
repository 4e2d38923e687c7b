import { randomText } from '@/lib/data/randomText';
import { secureRandom } from '@/native/random';

import type { GiftCard } from './records';

/** Without I, L, O, 0 and 1, which people mix up when they read a code aloud. */
const ALPHABET = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789';

/** A code is all that the card's page asks for, so nobody may guess the next one. */
export const newGiftCode = (random = secureRandom): string => `VP${randomText(ALPHABET, 8, random)}`;

/** A code that none of these cards has. */
export function freeGiftCode(cards: readonly GiftCard[], random = secureRandom): string {
  const code = newGiftCode(random);
  return cards.some((card) => card.code === code) ? freeGiftCode(cards, random) : code;
}

/** A code as cards have it, however it was typed. */
export const normCode = (typed: string): string => typed.toUpperCase().replace(/[^A-Z0-9]/g, '');

export const findGift = (cards: readonly GiftCard[], typed: string): GiftCard | undefined =>
  cards.find(({ code }) => code === normCode(typed));
