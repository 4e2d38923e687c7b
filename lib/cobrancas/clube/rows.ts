/*
 * Describes how club members are stored: the table, its fields, and what tells the entries of each
 * list apart.
 */
import { kindOf } from '@/lib/data/documents/kindOf';

import type { ClubMember } from './records';

/**
 * The keys follow withPayment, addReminder and pausedFrom, which replace an entry with the same
 * key.
 */
export const CLUB_MEMBERS = kindOf<ClubMember>()({
  key: 'club_members',
  table: 'club_members',
  fields: [
    'clientId',
    'planName',
    'price',
    'sessions',
    'services',
    'billDay',
    'startDate',
    'status',
    'payments',
    'reminders',
    'pauses',
  ],
  defaults: { pauses: [] },
  shape: { keys: { payments: ['month'], reminders: ['month', 'kind'], pauses: ['from'] } },
});
