import type { Appointment } from '@/lib/data/records';
import type { PixSettings } from '@/lib/perfil/records';

import { amountDue } from './deposit';
import { buildPix, txidFor } from './pixCode';

type Owed = Pick<Appointment, 'id'> & Parameters<typeof amountDue>[0];

export const canReceive = (pix?: PixSettings | null): pix is PixSettings =>
  Boolean(pix?.key && pix.name && pix.city);

/** The Pix code for an amount owed, the same each time; null until the professional has said where to receive. */
export function pixFor(pix: PixSettings | null | undefined, amount: number, id: string): string | null {
  if (!canReceive(pix)) return null;
  const { key, name, city } = pix;
  return buildPix({ key, name, city, amount, txid: txidFor(id) });
}

export const pixForAppointment = (pix: PixSettings | null | undefined, a: Owed): string | null =>
  pixFor(pix, amountDue(a), a.id);
