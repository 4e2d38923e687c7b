import { stamped } from '@/lib/data/testing/stamped';

import type { Package } from '../pacotes/records';

/** For tests, which name only the fields that they are about. */
export const soldPackage = (fields: Partial<Package> = {}): Package => ({
  ...stamped('p'),
  clientId: 'ana',
  name: 'Pacote',
  sessionsTotal: 4,
  price: 300,
  paid: true,
  expiresOn: null,
  ...fields,
});
