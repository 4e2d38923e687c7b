import { kindOf } from '@/lib/data/documents/kindOf';
import { mergeByChange } from '@/lib/data/documents/mergeByChange';

import { addReminder } from './history';
import type { ClubMember } from './records';

/** Two devices changed a member without knowing of each other: what either of them received or sent stays. */
export function mergeMembers(earlier: ClubMember, later: ClubMember): ClubMember {
  return {
    ...later,
    payments: mergeByChange(earlier.payments, later.payments, ({ month }) => month),
    reminders: later.reminders.reduce(addReminder, earlier.reminders),
  };
}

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
  ],
  merge: mergeMembers,
});
