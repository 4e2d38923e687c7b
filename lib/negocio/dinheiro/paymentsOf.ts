import { isPaidAhead } from '@/lib/agenda/byItself';

import { partsShown, type Part } from './parts';
import type { Source } from './records';

/** What keeps each payment that came in for it. */
export type PaidInParts = Extract<Source, { kind: 'visit' | 'sale' | 'package' }>;

/**
 * The payments that count. What a package or the club covers has none of its own, and of a visit that was called off "Pago"
 * alone says nothing.
 */
export function paymentsOf({ kind, record }: Source): Part[] {
  switch (kind) {
    case 'visit': {
      const isPaid = record.payment === 'Pago' && record.status !== 'Cancelado';
      return isPaidAhead(record) ? [] : partsShown(record.parts, isPaid);
    }
    case 'sale':
      return record.canceled ? [] : partsShown(record.parts, record.paid);
    case 'package':
      return partsShown(record.parts, record.paid);
    default:
      return [];
  }
}
