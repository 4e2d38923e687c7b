/*
 * Turns a quote into text to be typed over and reads that text back into checked values. `formOf`
 * fills the form, `typedTotal` reckons a running total from it, and `readQuoteForm` gives either
 * one error or the fields to store. The first reading is lenient, so that a total can be shown
 * while somebody types; the second refuses what it can't read. `isForAnother` compares the
 * receivers before and after a change, since a sent link belongs to one client.
 */
import type { Client } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { addDays, type Day } from '@/lib/format/dates';
import { samePhone } from '@/lib/format/e164';
import { parsePrice } from '@/lib/format/money';
import { firstName, withoutTitle } from '@/lib/format/names';
import { amountStr } from '@/lib/format/numbers';
import { readQty } from '@/lib/format/quantity';
import { digits, fold } from '@/lib/format/search';
import type { Service } from '@/lib/perfil/records';

import { cleanItems, quoteTotal, subtotal } from './quotes';
import type { Quote, QuoteItem } from './records';

/** A quote as it is typed. */
export interface QuoteForm {
  /** A client, or else somebody by name and phone. */
  clientId: string;
  name: string;
  phone: string;
  title: string;
  items: TypedItem[];
  discount: string;
  /** Days from today on. */
  valid: number;
  notes: string;
}

/**
 * Has the keys of QuoteItem with text for each, so a half-typed number can be held. A new field
 * there needs a typed one here.
 */
export type TypedItem = { [Part in keyof QuoteItem]: string };

/** What the form settles of a quote. */
export type QuoteFields = Pick<
  Quote,
  | 'clientId'
  | 'clientName'
  | 'clientPhone'
  | 'title'
  | 'items'
  | 'discount'
  | 'total'
  | 'validUntil'
  | 'notes'
>;

export const VALID_DAYS = [7, 15, 30];
/**
 * One shared object that goes into forms as it is. A row has to be replaced when it is edited:
 * changing it in place would change the other blank rows too.
 */
export const EMPTY_ITEM: TypedItem = { desc: '', qty: '1', price: '' };

/**
 * For an existing quote the `clientId` argument is ignored, even if the quote names no client.
 * `valid` starts at 15 there as well, and not from the quote's last day, so saving counts the days
 * anew from that day on.
 */
export function formOf(quote: Quote | undefined, clientId = ''): QuoteForm {
  const items = (quote?.items ?? []).map(({ desc, qty, price }) => ({
    desc,
    qty: String(qty),
    price: amountStr(price),
  }));
  return {
    clientId: quote ? (quote.clientId ?? '') : clientId,
    name: quote?.clientName ?? '',
    phone: quote?.clientPhone ?? '',
    title: quote?.title ?? '',
    items: items.length > 0 ? items : [EMPTY_ITEM],
    discount: amountStr(quote?.discount ?? 0),
    valid: 15,
    notes: quote?.notes ?? '',
  };
}

/** Adds a service of the price list, in place of rows that nothing was typed in. */
export function withService(
  items: TypedItem[],
  { name, price }: Pick<Service, 'name' | 'price'>,
): TypedItem[] {
  // The quantity isn't looked at, because an untouched row already has '1'.
  const typed = items.filter((item) => item.desc.trim() || item.price);
  return [...typed, { desc: name, qty: '1', price: amountStr(price) }];
}

/** What the typed items come to so far. */
export const typedTotal = ({ items, discount }: QuoteForm): number =>
  quoteTotal(readItems(items), readAmount(discount));

/**
 * Stops at the first thing wrong, so the order of the checks decides which message is shown. A
 * chosen client's name and phone take precedence over what was typed.
 */
export function readQuoteForm(
  form: QuoteForm,
  client: Pick<Client, 'id' | 'name' | 'phone'> | undefined,
  today: Day,
): FormRead<QuoteForm, QuoteFields> {
  // An unreadable price counts as 0 in here. The checks below therefore go through the typed rows
  // of the form again before these items are returned.
  const items = readItems(form.items);
  const { name, phone } = client ?? { name: form.name.trim(), phone: form.phone.trim() };
  const discount = parsePrice(form.discount);
  if (items.length === 0) return { errors: { items: 'Adicione pelo menos um item com descrição.' } };
  const wrong = form.items.find(({ qty }) => qtyError(qty));
  if (wrong) return { errors: { items: qtyError(wrong.qty) } };
  if (!name) return { errors: { name: 'Escolha o cliente ou digite o nome.' } };
  // The phone may be left out. If there is one, only its digits count: (71) 9999-999 has nine and
  // is refused.
  if (phone && digits(phone).length < 10) return { errors: { phone: 'WhatsApp com DDD.' } };
  const unread = form.items.find(({ price }) => parsePrice(price) === null);
  if (unread) return { errors: { items: `Confira o preço “${unread.price}”. Exemplo: 120,50` } };
  if (discount === null) return { errors: { discount: 'Confira o desconto. Exemplo: 120,50' } };
  // A discount equal to the subtotal passes and makes the total 0. The check for null has to come
  // before this comparison.
  if (discount > subtotal(items)) return { errors: { discount: 'O desconto é maior que o total.' } };
  return {
    value: {
      clientId: client?.id ?? null,
      clientName: name,
      clientPhone: phone || null,
      title: form.title.trim() || null,
      items,
      discount,
      total: quoteTotal(items, discount),
      validUntil: addDays(today, form.valid),
      notes: form.notes.trim() || null,
    },
  };
}

/**
 * The title goes before the first name is taken, or else the title itself could be what is
 * compared.
 */
export const calledBy = (name: string): string => fold(firstName(withoutTitle(name)));

type Receiver = Pick<Quote, 'clientId' | 'clientName' | 'clientPhone'>;

/** Whether a quote was given to another client, to whom the link that was sent is none. A name or number may be corrected. */
export function isForAnother(before: Receiver, now: Receiver): boolean {
  // The same first name settles it, whatever the ids and numbers say. Two missing names are equal
  // as well.
  if (calledBy(before.clientName ?? '') === calledBy(now.clientName ?? '')) return false;
  // With a record on both sides the ids decide, so a child who shares the mother's number is still
  // another client.
  if (before.clientId && now.clientId) return before.clientId !== now.clientId;
  // Otherwise the numbers decide. Two missing ones are equal and mean no other client; `was !==
  // is` finds that before `samePhone` is asked.
  const [was, is] = [before.clientPhone ?? '', now.clientPhone ?? ''];
  return was !== is && !samePhone(was, is);
}

/** Said under a quantity as soon as it is typed. */
export const qtyError = (typed: string): string | undefined =>
  /^\d{0,3}$/.test(typed.trim()) ? undefined : 'Quantidade: só números inteiros, até 999.';

/**
 * Lets the running total go on while an amount is half typed. `readQuoteForm` calls `parsePrice`
 * itself where null has to lead to an error.
 */
const readAmount = (typed: string): number => parsePrice(typed) ?? 0;

/**
 * Shared by the running total and the final reading, so both reckon with the same cleaned items.
 */
const readItems = (items: TypedItem[]): QuoteItem[] =>
  cleanItems(
    items.map(({ desc, qty, price }) => ({ desc, qty: readQty(qty, 'un'), price: readAmount(price) })),
  );
