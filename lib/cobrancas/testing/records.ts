/*
 * Builds a complete gift card or club member from fixed defaults, with the given fields spread
 * last so that they win; the empty lists are made anew on each call, so records don't share them.
 */
import type { ClubMember } from '../clube/records';
import type { GiftCard } from '../vales/records';

// Records for tests, which name only the fields that they are about.

export const giftCard = (fields: Partial<GiftCard> = {}): GiftCard => ({
  id: 'card',
  createdAt: 0,
  updatedAt: 0,
  code: 'VPABCDEFGH',
  amount: 100,
  soldAt: '2027-03-01',
  expires: '2027-09-01',
  paid: true,
  method: 'pix',
  redemptions: [],
  ...fields,
});

export const clubMember = (fields: Partial<ClubMember> = {}): ClubMember => ({
  id: 'member',
  createdAt: 0,
  updatedAt: 0,
  clientId: 'ana',
  planName: 'Clube Barba',
  price: 99,
  sessions: 2,
  billDay: 5,
  startDate: '2027-03-20',
  status: 'ativo',
  payments: [],
  reminders: [],
  ...fields,
});
