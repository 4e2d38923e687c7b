import { kindOf } from '@/lib/data/documents/kindOf';
import { compare } from '@/lib/format/compare';

import type { GiftCard } from './records';

/** Two devices changed a card without knowing of each other: what either of them took from it, or was paid, stays. */
export function mergeGiftCards(earlier: GiftCard, later: GiftCard): GiftCard {
  const known = new Set(later.redemptions.map(({ appointmentId }) => appointmentId));
  const others = earlier.redemptions.filter(({ appointmentId }) => !known.has(appointmentId));
  const { paid, method, soldAt } = earlier.paid && !later.paid ? earlier : later;
  const redemptions = [...others, ...later.redemptions].sort((a, b) => compare(a.date, b.date));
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
