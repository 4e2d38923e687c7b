import { isPaidAhead } from '@/lib/agenda/byItself';
import type { Appointment } from '@/lib/data/records';
import { roundCents } from '@/lib/format/money';
import type { BookingSettings } from '@/lib/perfil/records';

import { amountDue } from './deposit';

/** What a client owes who didn't come: a fixed amount in reais or a percentage of the price. */
export type FeeRule = Partial<Pick<BookingSettings, 'feeType' | 'feeValue'>>;

/** Unlike a deposit, a fixed fee may be more than the price. */
export function noShowFeeFor(rule: FeeRule | null | undefined, price: number): number {
  const value = rule?.feeValue || 0;
  if (rule?.feeType === 'fixed') return roundCents(value);
  if (rule?.feeType === 'percent') return roundCents((price * Math.min(value, 100)) / 100);
  return 0;
}

/** True for a missed appointment that has become a charge for its fee. */
export function isFeeCharge(a: Pick<Appointment, 'status' | 'noShowFee'>): boolean {
  return a.status === 'No-show' && (a.noShowFee ?? 0) > 0;
}

/** What a client pays for: a visit that never took place brings its fee, not its service. */
export const chargedFor = (a: Pick<Appointment, 'service' | 'status' | 'noShowFee'>): string =>
  isFeeCharge(a) ? `Taxa de falta (${a.service})` : a.service;

/** Whether the client can be asked to pay. Who missed a visit owes a fee or nothing, and never the price. */
export const isOwed = (a: Appointment): boolean =>
  a.payment === 'Pendente' &&
  !isPaidAhead(a) &&
  amountDue(a) > 0 &&
  a.status !== 'Cancelado' &&
  (a.status !== 'No-show' || isFeeCharge(a));
