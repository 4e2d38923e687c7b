import { kindOf } from '@/lib/data/documents/kindOf';
import { mergeByChange } from '@/lib/data/documents/mergeByChange';
import { compare } from '@/lib/format/compare';

import type { GiftCard } from './records';

/** Two devices changed a card without knowing of each other: what either of them took from it, or was paid, stays. */
export function mergeGiftCards(earlier: GiftCard, later: GiftCard): GiftCard {
  const { paid, method, soldAt } = earlier.paid && !later.paid ? earlier : later;
  const uses = mergeByChange(earlier.redemptions, later.redemptions, ({ appointmentId }) => appointmentId);
  const redemptions = uses.sort((a, b) => compare(a.date, b.date));
  return { ...later, paid, method, soldAt, redemptions };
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
