import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { kindOf } from '@/lib/data/documents/kindOf';

import type { WalkIn, WalkInStatus } from './records';

const STEPS: WalkInStatus[] = ['fila', 'chamado', 'saiu', 'atendido'];

/** Nobody goes back in the queue: who was served on one phone, or left by the link, is not called again by another. */
export function mergeWalkIns(earlier: WalkIn, later: WalkIn): WalkIn {
  const ahead = STEPS.indexOf(earlier.status) > STEPS.indexOf(later.status) ? earlier : later;
  const { status, doneAt, appointmentId } = ahead;
  return {
    ...later,
    status,
    doneAt,
    appointmentId,
    calledAt: ahead.calledAt ?? earlier.calledAt ?? later.calledAt,
  };
}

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
  merge: mergeWalkIns,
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
