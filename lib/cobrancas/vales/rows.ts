/*
 * Describes how a gift card is kept as a synced document: its table, its fields, the group that
 * belongs together, and what identifies a redemption.
 */
import { kindOf } from '@/lib/data/documents/kindOf';

import type { GiftCard } from './records';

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
  shape: { groups: [['paid', 'method', 'soldAt']], keys: { redemptions: ['appointmentId'] } },
});
