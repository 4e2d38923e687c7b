import type { Appointment } from '@/lib/data/records';
import { roundCents } from '@/lib/format/money';
import { soFar } from '@/lib/negocio/dinheiro/parts';
import type { BookingSettings } from '@/lib/perfil/records';

export type DepositStatus = NonNullable<Appointment['depositStatus']>;

export const DEPOSIT_LABEL: Record<DepositStatus, string> = {
  pendente: 'aguardando o Pix',
  informado: 'cliente disse que pagou: confira',
  pago: 'recebido',
  devolvido: 'devolvido',
};

/** What a booking asks in advance: a fixed amount in reais or a percentage of the price. */
type DepositRule = Partial<Pick<BookingSettings, 'depositType' | 'depositValue'>>;

/** The deposit for a service, never more than its price. The backend asks for the same amount. */
export function depositFor(rule: DepositRule | null | undefined, price: number): number {
  const value = rule?.depositValue ?? 0;
  if (!(value > 0 && price > 0)) return 0;
  if (rule?.depositType === 'fixed') return roundCents(Math.min(value, price));
  if (rule?.depositType === 'percent') return roundCents((price * Math.min(value, 100)) / 100);
  return 0;
}

/** Only what the professional has found in the bank counts as paid. */
export function depositPaid(a: Pick<Appointment, 'deposit' | 'depositStatus'>): number {
  return a.depositStatus === 'pago' ? (a.deposit ?? 0) : 0;
}

type Priced = Pick<Appointment, 'value' | 'deposit' | 'depositStatus' | 'giftAmount'>;

/** What neither a deposit nor a gift card has paid of the price. */
export const besideAdvance = (a: Priced): number =>
  roundCents(Math.max(0, a.value - depositPaid(a) - (a.giftAmount ?? 0)));

/** What is still to be received for an appointment; for one that is paid, what was. */
export function amountDue(a: Priced & Pick<Appointment, 'payment' | 'parts'>): number {
  const price = besideAdvance(a);
  return a.payment === 'Pago' ? price : roundCents(price - soFar(a.parts, price));
}

/**
 * What a visit brings beside its gift card, whose money counts where it was sold. The price may have been lowered since
 * the card was used; that takes nothing from other income.
 */
export const besideGift = ({ value, giftAmount }: Pick<Appointment, 'value' | 'giftAmount'>): number =>
  Math.max(0, value - (giftAmount ?? 0));

/** What changes once the deposit was found in the bank: the visit is sure. */
export const depositReceived = ({ status }: Pick<Appointment, 'status'>) =>
  ({
    depositStatus: 'pago',
    pendingApproval: false,
    ...(status === 'Agendado' && { status: 'Confirmado' }),
  }) satisfies Partial<Appointment>;

/** What changes when it turns out not to be in the bank after all. Only what the client has reported is to be looked for. */
export const depositTakenBack = ({ depositReportedAt }: Pick<Appointment, 'depositReportedAt'>) =>
  ({ depositStatus: depositReportedAt ? 'informado' : 'pendente' }) satisfies Partial<Appointment>;

/** Who has paid all of the visit is asked for no deposit. */
export const awaitsDeposit = (a: Appointment): boolean => depositOpen(a) && a.payment !== 'Pago';

/** True while a deposit was asked for and the professional hasn't confirmed it. */
export function depositOpen(a: Pick<Appointment, 'deposit' | 'depositStatus' | 'status'>): boolean {
  const waiting = a.depositStatus === 'pendente' || a.depositStatus === 'informado';
  return waiting && (a.deposit ?? 0) > 0 && a.status !== 'Cancelado';
}
