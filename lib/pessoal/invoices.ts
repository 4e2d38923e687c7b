import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { dayIn, dayOfMonth, monthOf, shiftMonth, type Month } from '@/lib/format/months';

import { amountOf, amountOnInvoice, isCardPayment, isCardPurchase, isOnInvoice } from './entries';
import type { FinCard, FinTransaction } from './records';

export interface CardInvoice {
  /** The month in which it is due. */
  key: Month;
  due: Day;
  close: Day;
  /** Below zero when more was given back than bought: the next invoice is lower by that. */
  total: number;
  /** What was bought and given back, by date. */
  items: FinTransaction[];
  status: 'paga' | 'fechada' | 'aberta';
  /** What is still to be paid of it, once the older ones are. */
  open: number;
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
  const byKey = new Map<Month, FinTransaction[]>([[keyOf(today), []]]);
  const keys = new Map<Day, Month>(); // many purchases share their day
  for (const entry of entries) {
    if (entry.cardId !== card.id || !isOnInvoice(entry)) continue;
    const key = keys.get(entry.date) ?? keyOf(entry.date);
    keys.set(entry.date, key);
    const items = byKey.get(key);
    if (items) items.push(entry);
    else byKey.set(key, [entry]);
  }

  const sorted = [...byKey].sort(([a], [b]) => compare(a, b));
  const totals = sorted.map(([, items]) => sum(items.map(amountOnInvoice)));
  const open = openAmounts(totals, paidOff(card, entries));
  return sorted.map(([key, items], place) => {
    const total = totals[place]!;
    const close = closeOf(card, key);
    return {
      key,
      due: dayIn(key, card.dueDay),
      close,
      total,
      items: items.sort((a, b) => compare(a.date, b.date)),
      status: total > 0 && open[place] === 0 ? 'paga' : today > close ? 'fechada' : 'aberta',
      open: open[place]!,
    };
  });
}

/**
 * What is still to be paid of each invoice, the oldest first. Payments go to the oldest, whichever the person meant to pay.
 * What was given back beyond an invoice lowers the next ones, as at the bank.
 */
function openAmounts(totals: readonly number[], paid: number): number[] {
  let left = paid;
  return totals.map((total) => {
    const open = sum([total, -left]);
    left = Math.max(0, -open);
    return Math.max(0, open);
  });
}

export function cardUsage(card: FinCard, entries: readonly FinTransaction[]): CardUse {
  const bought = entries
    .filter((entry) => entry.cardId === card.id && isOnInvoice(entry))
    .map(amountOnInvoice);
  const used = Math.max(0, sum([...bought, -paidOff(card, entries)]));
  return { used, available: roundCents(card.creditLimit - used) };
}

/** What is still to be paid on all cards in use. */
export const usedOnCards = (cards: readonly FinCard[], entries: readonly FinTransaction[]): number =>
  sum(cards.filter(({ archived }) => !archived).map((card) => cardUsage(card, entries).used));

export interface OpenInvoice extends Pick<CardInvoice, 'key' | 'due' | 'open'> {
  card: FinCard;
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
    .flatMap((card) =>
      cardInvoices(card, entries, today)
        .filter(({ open, due }) => open > 0 && due <= until)
        .map(({ key, due, open }) => ({ card, key, due, open })),
    );

/** Months from closing to paying: a due day that the closing day has passed lies in the next month. */
const monthsToPay = ({ closingDay, dueDay }: Pick<FinCard, 'closingDay' | 'dueDay'>): number =>
  dueDay > closingDay ? 0 : 1;

const paidOff = (card: FinCard, entries: readonly FinTransaction[]): number =>
  sum(paymentsOf(card, entries).map(amountOf));

/**
 * Without the payment of the invoice before the first one that is known: a statement shows it although the app never saw
 * what was bought.
 */
function paymentsOf(card: FinCard, entries: readonly FinTransaction[]): FinTransaction[] {
  const { closingDay, dueDay } = card;
  const own = entries.filter(({ cardId }) => cardId === card.id);
  const paid = own.filter(isCardPayment);
  const bought = own.filter(isCardPurchase);
  if (paid.length === 0 || bought.length === 0) return paid;
  const first = bought.reduce((day, { date }) => (date < day ? date : day), '9');
  const unknown = shiftMonth(invoiceKey(first, closingDay, dueDay), -1);
  const [close, due] = [closeOf(card, unknown), dayIn(unknown, dueDay)];
  return paid.filter(({ importId, date }) => !(importId && date > close && date <= due));
}

const closeOf = (card: FinCard, key: Month): Day =>
  dayIn(shiftMonth(key, -monthsToPay(card)), card.closingDay);
