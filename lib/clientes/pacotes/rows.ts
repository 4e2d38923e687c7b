import { kindOf } from '@/lib/data/documents/kindOf';

import type { Package } from './records';

export const PACKAGES = kindOf<Package>()({
  key: 'packages',
  table: 'packages',
  fields: ['clientId', 'name', 'sessionsTotal', 'price', 'paid', 'expiresOn'],
});
