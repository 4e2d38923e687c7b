import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { kindOf } from '@/lib/data/documents/kindOf';

import type { WalkIn, WalkInStatus } from './records';

const kind = kindOf<WalkIn>()({
  key: 'walkins',
  table: 'walkins',
  fields: [
    'token',
    'name',
    'phone',
    'service',
    'durationMin',
    'status',
    'source',
    'joinedAt',
    'calledAt',
    'doneAt',
    'appointmentId',
  ],
  // Nobody goes back in the queue: who was served on one phone is not called again by another.
  shape: {
    groups: [['status', 'calledAt', 'doneAt', 'appointmentId']],
    steps: { status: ['fila', 'chamado', 'saiu', 'atendido'] satisfies WalkInStatus[] },
  },
});

export const WALK_INS: DocumentKind<WalkIn> = {
  ...kind,
  toRow: (walkIn) => ({ ...kind.toRow(walkIn), phone: walkIn.phone || null }),
  fromRow(row) {
    const walkIn = kind.fromRow(row);
    // Who came by the link may have chosen a service of no known length.
    return { ...walkIn, phone: walkIn.phone ?? '', durationMin: walkIn.durationMin || 30 };
  },
};
