import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { dayIn, dayOfMonth, monthOf, shiftMonth, type Month } from '@/lib/format/months';

import { amountOf, isCardPayment, isCardPurchase, isCardRefund } from './entries';
import type { FinCard, FinTransaction } from './records';

export interface CardInvoice {
  /** The month in which it is due. */
  key: Month;
  due: Day;
  close: Day;
  total: number;
  /** The purchases on it, by date. */
  items: FinTransaction[];
  status: 'paga' | 'fechada' | 'aberta';
}

/** In reais. */
export interface CardUse {
  used: number;
  available: number;
}

/** The invoice of a purchase. What is bought on the closing day is still on the one that closes. */
export function invoiceKey(day: Day, closingDay: number, dueDay: number): Month {
  const closesIn = dayOfMonth(day) <= closingDay ? 0 : 1;
  return shiftMonth(monthOf(day), closesIn + monthsToPay({ closingDay, dueDay }));
}

/** The day on which a part of a purchase stands on an invoice: the same day of the month, or the first one that is on it. */
export function dayOnInvoice(bought: Day, key: Month, card: Pick<FinCard, 'closingDay' | 'dueDay'>): Day {
  const closes = shiftMonth(key, -monthsToPay(card));
  const before = shiftMonth(closes, -1);
  const same = [before, closes].map((month) => dayIn(month, dayOfMonth(bought)));
  return (
    same.find((day) => invoiceKey(day, card.closingDay, card.dueDay) === key) ??
    addDays(dayIn(before, card.closingDay), 1)
  );
}

/** Oldest first, with those of instalments to come, and always with the one that is open today. */
export function cardInvoices(card: FinCard, entries: readonly FinTransaction[], today: Day): CardInvoice[] {
  const keyOf = (day: Day) => invoiceKey(day, card.closingDay, card.dueDay);
  const purchases = new Map<Month, FinTransaction[]>([[keyOf(today), []]]);
  const keys = new Map<Day, Month>(); // many purchases share their day
  for (const entry of entries) {
    if (entry.cardId !== card.id || !isCardPurchase(entry)) continue;
    const key = keys.get(entry.date) ?? keyOf(entry.date);
    keys.set(entry.date, key);
    const items = purchases.get(key);
    if (items) items.push(entry);
    else purchases.set(key, [entry]);
  }

  // Payments and refunds go to the oldest invoices first, whichever the person meant to pay.
  const paid = paidOff(card, entries);
  let owed = 0;
  return [...purchases]
    .sort(([a], [b]) => compare(a, b))
    .map(([key, items]) => {
      const total = sum(items.map(amountOf));
      owed = sum([owed, total]);
      const close = closeOf(card, key);
      return {
        key,
        due: dayIn(key, card.dueDay),
        close,
        total,
        items: items.sort((a, b) => compare(a.date, b.date)),
        status: total > 0 && owed <= paid ? 'paga' : today > close ? 'fechada' : 'aberta',
      };
    });
}

export function cardUsage(card: FinCard, entries: readonly FinTransaction[]): CardUse {
  const bought = entries.filter((entry) => entry.cardId === card.id && isCardPurchase(entry)).map(amountOf);
  const used = Math.max(0, sum([...bought, -paidOff(card, entries)]));
  return { used, available: roundCents(card.creditLimit - used) };
}

/** What is still to be paid on all cards in use. */
export const usedOnCards = (cards: readonly FinCard[], entries: readonly FinTransaction[]): number =>
  sum(cards.filter(({ archived }) => !archived).map((card) => cardUsage(card, entries).used));

/** What is still to be paid of an invoice, once the older ones are. */
export function invoiceOpenAmount(
  invoices: CardInvoice[],
  key: Month,
  card: FinCard,
  entries: readonly FinTransaction[],
): number {
  const own = invoices.find((invoice) => invoice.key === key)?.total ?? 0;
  const untilThen = invoices.filter((invoice) => invoice.key <= key).map(({ total }) => total);
  return Math.max(0, Math.min(own, sum([...untilThen, -paidOff(card, entries)])));
}

export interface OpenInvoice extends Pick<CardInvoice, 'key' | 'due'> {
  card: FinCard;
  /** What is still to be paid of it. */
  open: number;
}

/** The invoices that are to be paid until a day, the late ones included. */
export const openInvoices = (
  cards: readonly FinCard[],
  entries: readonly FinTransaction[],
  today: Day,
  until: Day,
): OpenInvoice[] =>
  cards
    .filter(({ archived }) => !archived)
    .flatMap((card) => {
      const all = cardInvoices(card, entries, today);
      return all
        .filter(({ status, due }) => status !== 'paga' && due <= until)
        .map(({ key, due }) => ({ card, key, due, open: invoiceOpenAmount(all, key, card, entries) }))
        .filter(({ open }) => open > 0);
    });

/** Months from closing to paying: a due day that the closing day has passed lies in the next month. */
const monthsToPay = ({ closingDay, dueDay }: Pick<FinCard, 'closingDay' | 'dueDay'>): number =>
  dueDay > closingDay ? 0 : 1;

/** What was paid or given back. */
const paidOff = (card: FinCard, entries: readonly FinTransaction[]): number =>
  sum(paymentsOf(card, entries).map(amountOf));

/**
 * Without the payment of the invoice before the first one that is known: a statement shows it although the app never saw
 * what was bought.
 */
function paymentsOf(card: FinCard, entries: readonly FinTransaction[]): FinTransaction[] {
  const { closingDay, dueDay } = card;
  const own = entries.filter(({ cardId }) => cardId === card.id);
  const paid = own.filter((entry) => isCardPayment(entry) || isCardRefund(entry));
  const bought = own.filter(isCardPurchase);
  if (paid.length === 0 || bought.length === 0) return paid;
  const first = bought.reduce((day, { date }) => (date < day ? date : day), '9');
  const unknown = shiftMonth(invoiceKey(first, closingDay, dueDay), -1);
  const [close, due] = [closeOf(card, unknown), dayIn(unknown, dueDay)];
  return paid.filter(
    (entry) => !(entry.importId && isCardPayment(entry) && entry.date > close && entry.date <= due),
  );
}

const closeOf = (card: FinCard, key: Month): Day =>
  dayIn(shiftMonth(key, -monthsToPay(card)), card.closingDay);
