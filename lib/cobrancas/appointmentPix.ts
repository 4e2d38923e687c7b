import type { Appointment } from '@/lib/data/records';
import type { PixSettings } from '@/lib/perfil/records';
import { amountDue } from './deposit';
import { buildPix, txidFor } from './pixCode';

type Owed = Pick<Appointment, 'id' | 'value' | 'deposit' | 'depositStatus' | 'giftAmount'>;

/** The Pix code for what is still due; null until the professional has said where to receive. */
export function pixForAppointment(pix: PixSettings | null | undefined, a: Owed): string | null {
  if (!pix?.key || !pix.name || !pix.city) return null;
  return buildPix({
    key: pix.key,
    name: pix.name,
    city: pix.city,
    amount: amountDue(a),
    txid: txidFor(a.id),
  });
}
