import { isPaidAhead } from '@/lib/agenda/byItself';

import { partsShown, type Part } from './parts';
import type { Source } from './records';

/** What keeps each payment that came in for it. */
export type PaidInParts = Extract<Source, { kind: 'visit' | 'sale' | 'package' }>;

/** The payments that count. What was called off, or is covered by a package or the club, has none of its own. */
export function paymentsOf({ kind, record }: Source): Part[] {
  switch (kind) {
    case 'visit': {
      const counts = record.status !== 'Cancelado' && !isPaidAhead(record);
      return counts ? partsShown(record.parts, record.payment === 'Pago') : [];
    }
    case 'sale':
      return record.canceled ? [] : partsShown(record.parts, record.paid);
    case 'package':
      return partsShown(record.parts, record.paid);
    default:
      return [];
  }
}
