import { blockedBy } from '@/lib/agenda/horarios/daysOff';
import { depositFor } from '@/lib/cobrancas/deposit';
import { addDays, fmtLong, parse, type Day } from '@/lib/format/dates';
import { durationLabel } from '@/lib/format/duration';
import { brl } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { digits } from '@/lib/format/search';
import { counted } from '@/lib/format/words';

import type { BookingPolicy, PublicAgenda, PublicService } from './answers';
import type { Refusals } from './refusals';

/** The professional, among those who can be booked. */
export const OWNER = 'owner';

/** Among whom a client chooses; empty for a business of one person. */
export const peopleOf = ({ professional, members }: PublicAgenda): PublicAgenda['members'] =>
  members.length > 0 ? [{ id: OWNER, name: professional }, ...members] : [];

const MOST_DAYS = 60;

/** The days on which the business is open, from its own today on. */
export function offeredDays({ today, days_ahead, open_days, blocked }: PublicAgenda): Day[] {
  const ahead = Math.min(days_ahead, MOST_DAYS);
  return Array.from({ length: ahead + 1 }, (_, days) => addDays(today, days)).filter(
    (day) => open_days.includes(parse(day).getDay()) && !blockedBy(blocked, day),
  );
}

/** seg 5 jan */
export const dayLabel = (day: Day): string => fmtLong(day).replace(',', '');

/** A service in one line, as a screen reader says it. */
export const serviceLabel = ({ name, duration, price }: PublicService): string =>
  [name, durationLabel(duration), price && brl(price)].filter(Boolean).join(', ');

/** 4,9 · 12 avaliações */
export const ratingLabel = ({ avg, count }: { avg: number; count: number }): string =>
  `${numStr(avg)} · ${counted(count, 'avaliação', 'avaliações')}`;

/** What has to be paid in advance, as the page foretells it. The backend's answer to the booking counts. */
export const expectedDeposit = ({ deposit }: PublicAgenda, price: number): number =>
  depositFor(deposit && { depositType: deposit.type, depositValue: deposit.value }, price);

/** The rules that a client accepts, one a line. */
export function policyLines({ text, cancel_hours, fee_type, fee_value }: BookingPolicy): string[] {
  const fee = fee_type === 'fixed' ? brl(fee_value ?? 0) : `${numStr(fee_value)}% do valor`;
  return [
    text ?? '',
    cancel_hours > 0 ? `Cancelamento pelo link até ${cancel_hours} h antes do horário.` : '',
    fee_type !== 'none' && fee_value ? `Falta sem aviso: taxa de ${fee}.` : '',
  ].filter(Boolean);
}

export interface Details {
  name: string;
  phone: string;
  note: string;
  accepted: boolean;
}

export const NO_NAME = 'Informe seu nome.';
export const NO_PHONE = 'Informe seu WhatsApp com DDD.';
const NOT_ACCEPTED = 'Para agendar, marque “Li e aceito a política”.';

/** What a client still has to do before the request can be sent; null when nothing is missing. */
export function missingDetail(
  { name, phone, accepted }: Details,
  policy: BookingPolicy | null,
): string | null {
  if (name.trim().length < 2) return NO_NAME;
  if (digits(phone).length < 10) return NO_PHONE;
  return policy && !accepted ? NOT_ACCEPTED : null;
}

export const TIME_TAKEN = 'Esse horário acabou de ser ocupado. Escolha outro.';

export const PRICE_ROSE = 'O preço subiu.';

export const COUPON_REFUSED = 'Cupom inválido ou vencido.';

export const SERVICE_GONE = 'Esse serviço não está mais disponível. Escolha outro.';
export const PERSON_GONE = 'Esse profissional não está disponível. Escolha outro.';
const CLOSED = 'Agenda indisponível no momento.';

/** Whoever sends the request again agrees to the new price. */
export const newPriceText = (price: number): string =>
  `${PRICE_ROSE} Agora é ${brl(price)}: se estiver de acordo, envie de novo.`;

/** Why a booking was refused. The last fragment is part of others: it has to stay the last. */
export const BOOKING_REFUSALS: Refusals = [
  ['horário indisponível', TIME_TAKEN],
  ['já tem esse horário', 'Este número já tem esse horário.'],
  ['muitos pedidos', 'Muitos pedidos seguidos. Tente de novo mais tarde.'],
  ['preço', PRICE_ROSE],
  ['telefone', 'Confira o WhatsApp com DDD.'],
  ['cupom', COUPON_REFUSED],
  ['nome', NO_NAME],
  ['profissional indisp', PERSON_GONE],
  ['política', NOT_ACCEPTED],
  ['indisponível', CLOSED],
];

/** The settings have changed since the page was opened. */
export const OUTDATED = [PRICE_ROSE, PERSON_GONE, NOT_ACCEPTED, CLOSED];

/** The code of the friend who sent the client, out of the address. */
export const referralOf = (code: unknown): string | null =>
  typeof code === 'string' && /^[A-Za-z0-9]{4,20}$/.test(code) ? code.toUpperCase() : null;
