import { contentsOf } from '@/lib/clientes/pacotes/contentsOf';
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

/** The deposit that is still to be paid, or to be found by the professional. Who has paid for all of it owes none. */
export function openDeposit(visit: Booking): Booking['deposit'] {
  const waits = visit.deposit?.status === 'pendente' || visit.deposit?.status === 'informado';
  // What a client says to have paid is looked for, whatever was bought since.
  const isPaid = visit.payment === 'Pago' || (visit.paid_ahead && visit.deposit?.status === 'pendente');
  return waits && !isPaid && !visit.expired && !isCancelled(visit) ? visit.deposit : null;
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

/**
 * The deposit that was received, or else a part of the price, and what is left; null before any money came. A package
 * and the club were paid before.
 */
export function receivedLine(visit: Booking): string | null {
  const left = visit.payment === 'Pago' || isCancelled(visit) ? 0 : visit.due;
  const open = left > 0 ? ` · falta ${brl(left)}` : '';
  const { status = 'pendente', amount = 0 } = visit.deposit ?? {};
  if (status === 'devolvido') return `Sinal de ${brl(amount)} devolvido${open}`;
  if (status === 'pago' && visit.payment !== 'Pago') return `Sinal de ${brl(amount)} recebido${open}`;
  if (visit.paid_ahead) return includedLine(visit.paid_ahead);
  const received = left > 0 ? roundCents((visit.value ?? 0) - left) : visit.received;
  return received > 0 ? `${brl(received)} recebidos${open}` : null;
}

/** What a visit is may be more than what was bought: the page says what that is. */
function includedLine({ by, includes }: NonNullable<Booking['paid_ahead']>): string {
  if (!includes) return 'Incluído no seu pacote ou clube: nada a pagar';
  return by === 'club' ? `Seu clube inclui: ${includes}` : `Seu pacote inclui: ${contentsOf(includes)}`;
}

/** What was paid in advance for a visit that will not be, as far as is known; null when there is nothing to return. */
export function toReturn(visit: Booking): { amount: number; isDeposit: boolean } | null {
  const { status, amount: deposit = 0 } = visit.deposit ?? {};
  const amount = visit.received || (status === 'informado' ? deposit : 0);
  return isCancelled(visit) && amount > 0 ? { amount, isDeposit: amount === deposit } : null;
}

export const hasMoved = (shown: Booking, now: Booking): boolean =>
  shown.date !== now.date || shown.time !== now.time;

export const CANCELLED = 'Este horário já foi cancelado.';

export const ANSWER_REFUSALS: Refusals = [
  ['expirado', 'Este link expirou: o horário já passou.'],
  ['fora do prazo', 'O prazo para cancelar pelo link já passou. Fale com o profissional.'],
  ['cancelado', CANCELLED],
  ['aguardando', 'Este horário aguarda o sinal ou a resposta do profissional.'],
  ['mudou', 'O horário mudou. Confira o novo dia e horário antes de confirmar.'],
];
