/*
 * Describes waitlist entries as synced documents: their key, table and the fields kept.
 */
import { kindOf } from '@/lib/data/documents/kindOf';

import type { WaitlistEntry } from './records';

export const WAITLIST = kindOf<WaitlistEntry>()({
  key: 'waitlist',
  table: 'waitlist',
  fields: ['clientId', 'service', 'dateFrom', 'dateTo', 'period', 'note', 'offeredAt', 'done'],
});
