import type { Appointment } from '@/lib/data/records';
import type { PixSettings } from '@/lib/perfil/records';

import { amountDue } from './deposit';
import { buildPix, txidFor } from './pixCode';

type Owed = Pick<Appointment, 'id' | 'value' | 'deposit' | 'depositStatus' | 'giftAmount'>;

export const canReceive = (pix?: PixSettings | null): pix is PixSettings =>
  Boolean(pix?.key && pix.name && pix.city);

/** The Pix code for what is still due; null until the professional has said where to receive. */
export function pixForAppointment(pix: PixSettings | null | undefined, a: Owed): string | null {
  if (!canReceive(pix)) return null;
  return buildPix({
    key: pix.key,
    name: pix.name,
    city: pix.city,
    amount: amountDue(a),
    txid: txidFor(a.id),
  });
}
