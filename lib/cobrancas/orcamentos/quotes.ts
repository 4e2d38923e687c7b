import { SEP } from '@/lib/agenda/atendimento/combo';
import type { Appointment } from '@/lib/data/records';
import { cut } from '@/lib/format/cut';
import { iso, type Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { wholePct } from '@/lib/format/words';
import type { Service } from '@/lib/perfil/records';
import { serviceKey } from '@/lib/perfil/serviceKey';

import type { Quote, QuoteItem } from './records';

/** What the professional sees of a quote: open and past its last day are not stored, they follow from today. */
export type QuoteView = 'aberto' | 'aceito' | 'recusado' | 'vencido' | 'rascunho';

export const QUOTE_LABEL: Record<QuoteView, string> = {
  aberto: 'Aguardando',
  aceito: 'Aceito',
  recusado: 'Recusado',
  vencido: 'Vencido',
  rascunho: 'Rascunho',
};

export const lineTotal = ({ qty, price }: Pick<QuoteItem, 'qty' | 'price'>): number =>
  roundCents(qty * price || 0);

export const subtotal = (items: Pick<QuoteItem, 'qty' | 'price'>[]): number => sum(items.map(lineTotal));

export function quoteTotal(items: Pick<QuoteItem, 'qty' | 'price'>[], discount = 0): number {
  return roundCents(Math.max(0, subtotal(items) - Math.max(0, discount || 0)));
}

/** Items as they are kept. A row without a description is no item, whatever its price. */
export function cleanItems(rows: QuoteItem[]): QuoteItem[] {
  return rows
    .map(({ desc, qty, price }) => ({
      desc: cut(desc.trim(), 120),
      qty: Math.max(1, Math.round(qty) || 1),
      price: Math.max(0, roundCents(price) || 0),
    }))
    .filter(({ desc }) => desc);
}

export function quoteExpired(
  { status, validUntil }: Pick<Quote, 'status' | 'validUntil'>,
  today: Day,
): boolean {
  return status === 'enviado' && !!validUntil && validUntil < today;
}

export function quoteView(quote: Pick<Quote, 'status' | 'validUntil'>, today: Day): QuoteView {
  const { status } = quote;
  if (status === 'aceito' || status === 'recusado' || status === 'rascunho') return status;
  return quoteExpired(quote, today) ? 'vencido' : 'aberto';
}

/**
 * What is to be done for the client, as a visit names it: the services of the price list by their names, for it knows how
 * long they take and what they pay to whom, and the rest as the quote is called.
 */
export function serviceOf(
  { title, items }: Pick<Quote, 'title' | 'items'>,
  services: readonly Pick<Service, 'name'>[],
): string {
  const listed = (desc: string) => services.find(({ name }) => serviceKey(name) === serviceKey(desc))?.name;
  const names = items.map(({ desc }) => listed(desc) ?? (title || desc));
  // Four of the same may be for four people, or for four days: once tells what it is.
  const named = [...new Set(names.length > 0 ? names : [title ?? ''])];
  return [...named.filter((name) => name !== title), ...named.filter((name) => name === title)].join(SEP);
}

/** The client has agreed to it, and nothing was booked since: money that comes now has no visit yet. */
export const isUnbooked = (
  { status, respondedAt, clientId }: Quote,
  visits: readonly Pick<Appointment, 'clientId' | 'createdAt' | 'status'>[],
): boolean =>
  status === 'aceito' &&
  !visits.some(
    (visit) =>
      visit.clientId === clientId &&
      visit.status !== 'Cancelado' &&
      visit.createdAt >= Date.parse(respondedAt ?? ''),
  );

/** Of a hundred answers, how many said yes; null before the first one. */
export function acceptRate(quotes: Pick<Quote, 'status'>[]): number | null {
  const answered = quotes.filter(({ status }) => status === 'aceito' || status === 'recusado');
  const accepted = answered.filter(({ status }) => status === 'aceito');
  return answered.length > 0 ? wholePct(accepted.length / answered.length) : null;
}

/** What clients agreed to in the month of a day, in reais. */
export function acceptedInMonth(
  quotes: Pick<Quote, 'status' | 'respondedAt' | 'total'>[],
  today: Day,
): number {
  const isOfMonth = (moment: string) => monthOf(iso(new Date(moment))) === monthOf(today);
  const accepted = quotes.filter(
    ({ status, respondedAt }) => status === 'aceito' && respondedAt && isOfMonth(respondedAt),
  );
  return sum(accepted.map(({ total }) => total));
}
