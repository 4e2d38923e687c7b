import { brl, roundCents } from '@/lib/format/money';

import type { Booking, ClientAnswer } from './answers';
import type { Refusals } from './refusals';

/** What the page says after the client's answer. */
export const ANSWERED: Record<ClientAnswer, { headline: string; text: string }> = {
  confirmado: { headline: 'Presença confirmada!', text: 'Obrigado. Te esperamos no horário marcado.' },
  remarcar: {
    headline: 'Pedido de remarcação enviado',
    text: 'O profissional vai falar com você para combinar um novo horário.',
  },
  cancelado: { headline: 'Horário cancelado', text: 'Tudo certo. O profissional foi avisado.' },
};

export const isCancelled = ({ status }: Booking): boolean => status === 'Cancelado';

/** The deposit that is still to be paid, or to be found by the professional. */
export function openDeposit(visit: Booking): Booking['deposit'] {
  const waits = visit.deposit?.status === 'pendente' || visit.deposit?.status === 'informado';
  return waits && !visit.expired && !isCancelled(visit) ? visit.deposit : null;
}

/** In reais. Where no Pix is received any more, the page knows only the price and the deposit. */
export function amountToPay({ pix, value, deposit }: Booking): number {
  const paid = deposit?.status === 'pago' ? deposit.amount : 0;
  return pix?.amount ?? roundCents(Math.max(0, (value ?? 0) - paid));
}

export function headlineOf(visit: Booking): string {
  const answer = visit.client_response;
  const deposit = openDeposit(visit);
  if (isCancelled(visit)) return ANSWERED.cancelado.headline;
  if (answer) return ANSWERED[answer].headline;
  if (visit.expired) return 'Este horário já passou';
  if (deposit?.status === 'informado') return 'Aguardando a confirmação do sinal';
  if (deposit) return 'Pague o sinal para garantir';
  if (visit.pending) return 'Pedido enviado!';
  return visit.status === 'Confirmado' ? 'Horário confirmado' : 'Confirme seu horário';
}

/** What became of a deposit that was received; null for any other. */
export function paidDepositLine(visit: Booking): string | null {
  if (visit.deposit?.status !== 'pago') return null;
  const left = visit.payment === 'Pago' || isCancelled(visit) ? 0 : amountToPay(visit);
  return `Sinal de ${brl(visit.deposit.amount)} recebido${left > 0 ? ` · falta ${brl(left)}` : ''}`;
}

export const hasMoved = (shown: Booking, now: Booking): boolean =>
  shown.date !== now.date || shown.time !== now.time;

export const CANCELLED = 'Este horário já foi cancelado.';

export const ANSWER_REFUSALS: Refusals = [
  ['expirado', 'Este link expirou: o horário já passou.'],
  ['fora do prazo', 'O prazo para cancelar pelo link já passou. Fale com o profissional.'],
  ['cancelado', CANCELLED],
  ['mudou', 'O horário mudou. Confira o novo dia e horário antes de confirmar.'],
];
