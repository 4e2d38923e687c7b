import { kindOf } from '@/lib/data/documents/kindOf';

import type { GiftCard } from './records';
import { mergeUses } from './uses';

/** Two devices changed a card without knowing of each other: what either of them took from it, or was paid, stays. */
export function mergeGiftCards(earlier: GiftCard, later: GiftCard): GiftCard {
  const { paid, method, soldAt } = earlier.paid && !later.paid ? earlier : later;
  return { ...later, paid, method, soldAt, redemptions: mergeUses(earlier.redemptions, later.redemptions) };
}

export const GIFT_CARDS = kindOf<GiftCard>()({
  key: 'gift_cards',
  table: 'gift_cards',
  fields: [
    'code',
    'amount',
    'buyer',
    'recipient',
    'recipientPhone',
    'message',
    'service',
    'soldAt',
    'expires',
    'paid',
    'method',
    'redemptions',
  ],
  merge: mergeGiftCards,
});
