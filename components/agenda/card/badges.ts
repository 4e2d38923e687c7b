/*
 * Turns a visit into the small labelled marks of its card. badgesOf asks three helpers, for
 * status, open matters and payment; the first always answers, the other two may return null and
 * are then left out. Within each helper the first matching case wins, so a card carries at most
 * three badges.
 */
import { PANEL_LABEL } from '@/lib/agenda/atendimento/status';
import { paidWith } from '@/lib/agenda/byItself';
import { isActive } from '@/lib/agenda/isActive';
import { isRequest } from '@/lib/agenda/onlineRequests';
import { awaitsDeposit } from '@/lib/cobrancas/deposit';
import { STATUS_LABEL, type Appointment, type Status } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { ThemeColors } from '@/lib/theme/colors';
import type { GlyphName } from '@/lib/theme/glyphs';

interface VisitBadge {
  label: string;
  color: string;
  icon: GlyphName;
}

export const STATUS_GLYPH: Record<Status, GlyphName> = {
  Agendado: 'agendado',
  Confirmado: 'confirmado',
  Realizado: 'realizado',
  Cancelado: 'cancelado',
  'No-show': 'noshow',
};

export function statusColor(c: ThemeColors, status: Status): string {
  // The Record type makes the compiler demand a colour for any status added later.
  const colors: Record<Status, string> = {
    Agendado: c.muted,
    Confirmado: c.accentInk,
    Realizado: c.green,
    Cancelado: c.muted,
    'No-show': c.danger,
  };
  return colors[status];
}

/** What a card tells about a visit: where it stands, what is still open, what was paid. */
export function badgesOf(a: Appointment, today: Day, c: ThemeColors, isOnCredit: boolean): VisitBadge[] {
  const badges = [statusBadge(a, today, c), waitingBadge(a, c), paymentBadge(a, c, isOnCredit)];
  return badges.filter((badge) => badge !== null);
}

function statusBadge(a: Appointment, today: Day, c: ThemeColors): VisitBadge {
  // A check-in replaces the status only on the day itself and while the visit is active; on any
  // other day the plain status shows.
  if (isActive(a) && a.date === today && a.checkedInAt) {
    return { label: PANEL_LABEL.chegou, color: c.green, icon: 'confirmado' };
  }
  return { label: STATUS_LABEL[a.status], color: statusColor(c, a.status), icon: STATUS_GLYPH[a.status] };
}

function waitingBadge(a: Appointment, c: ThemeColors): VisitBadge | null {
  // Comes before the request check, so an online request that still awaits its deposit shows the
  // deposit badge alone.
  if (awaitsDeposit(a)) {
    const label = a.depositStatus === 'informado' ? 'Sinal a conferir' : 'Aguardando sinal';
    return { label, color: c.warn, icon: 'pendente' };
  }
  return isRequest(a) ? { label: 'Aguardando você', color: c.warn, icon: 'agenda' } : null;
}

function paymentBadge(a: Appointment, c: ThemeColors, isOnCredit: boolean): VisitBadge | null {
  // Credit outranks the payment field: such a visit reads "Fiado" even if a payment is set.
  if (isOnCredit) return { label: 'Fiado', color: c.warn, icon: 'pendente' };
  const { payment } = a;
  // A payer found here takes the place of the plain payment text and counts as paid.
  const payer = paidWith(a);
  if (payer) return { label: payer, color: c.green, icon: 'pago' };
  if (!payment) return null;
  return payment === 'Pago'
    ? { label: payment, color: c.green, icon: 'pago' }
    : { label: payment, color: c.warn, icon: 'pendente' };
}
