/*
 * Describes packages to the data layer: their key, table and stored fields, and the price as the
 * amount from which their payments are worked out.
 */
import { kindOf } from '@/lib/data/documents/kindOf';
import { paidSold, partsOfSold } from '@/lib/negocio/dinheiro/partsAlong';

import type { Package } from './records';

export const PACKAGES = kindOf<Package>()({
  key: 'packages',
  table: 'packages',
  fields: ['clientId', 'name', 'sessionsTotal', 'price', 'paid', 'parts', 'expiresOn'],
  shape: { largest: { parts: 'amount' } },
  defaults: { parts: null },
  alongWith: partsOfSold(({ price }) => price),
  decided: paidSold(({ price }) => price),
});
