import { canReceive } from '@/lib/cobrancas/appointmentPix';
import { buildPix, txidFor } from '@/lib/cobrancas/pixCode';
import type { PixSettings } from '@/lib/perfil/records';

import type { ClubMember } from './records';

/** The code for so many months; null until the professional has said where to receive. */
export function clubPix(pix: PixSettings | null | undefined, member: ClubMember, months = 1): string | null {
  if (!canReceive(pix)) return null;
  const { key, name, city } = pix;
  return buildPix({ key, name, city, amount: member.price * months, txid: txidFor(member.id) });
}
