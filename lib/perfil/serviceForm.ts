/*
 * Turns a service into the text fields of a form and the typed form back into a draft to save.
 * `formOf` fills in defaults for a new service; `readServiceForm` answers with either errors or a
 * value, never both. Both lean on the helpers for return days, prices and quantities, so a service
 * that was opened and not changed is saved as it was.
 */
import type { FormRead } from '@/lib/form/read';
import { parsePrice } from '@/lib/format/money';
import { amountStr, numStr } from '@/lib/format/numbers';
import { readQty } from '@/lib/format/quantity';

import type { ServiceDraft } from './profileOperations';
import type { Service } from './records';
import { readReturnDays, returnForm, USUAL_DAYS, type ReturnForm } from './returnDays';

/** A service as it is typed. */
export interface ServiceForm extends ReturnForm {
  name: string;
  price: string;
  durationMin: number;
  products: UsedProduct[];
}

export interface UsedProduct {
  productId: string;
  qty: string;
}

/**
 * An interval outside this list, such as 20 days, opens with `days` null and '20' in `otherDays`.
 */
export const RETURN_DAYS = [7, 15, 30, 45];
const DURATIONS = [15, 30, 45, 50, 60, 90, 120, 150, 180, 240];
const USUAL_DURATION = 60;

export function formOf(service?: Service): ServiceForm {
  // An interval of 0 falls back to the usual one below, as `||` treats it like a missing one.
  const { name = '', price = 0, frequencyDays, consumption = [] } = service ?? {};
  return {
    name,
    price: amountStr(price),
    ...returnForm(frequencyDays || USUAL_DAYS, RETURN_DAYS),
    durationMin: durationOf(service),
    products: consumption.map(({ productId, qty }) => ({ productId, qty: numStr(qty) })),
  };
}

/** What was typed, as the price list keeps it. */
export function readServiceForm(form: ServiceForm): FormRead<ServiceForm, ServiceDraft> {
  const name = form.name.trim();
  const price = parsePrice(form.price);
  if (!name) return { errors: { name: 'Informe o nome do serviço.' } };
  // Compared with null, because a price of 0 is valid and would fail a test for truth.
  if (price === null) return { errors: { price: 'Confira o preço. Exemplo: 120,50' } };
  // Must come before the filter below, which would silently drop an unreadable quantity instead of
  // reporting it.
  if (!form.products.every(({ qty }) => isUsedQty(qty))) {
    const message = 'Confira a quantidade dos produtos usados. Exemplo: 0,5';
    return { errors: { products: message }, message };
  }
  // Empty and zero quantities passed the check and leave here: '0', '' and '2' become a single
  // product with 2.
  const consumption = form.products
    .map(({ productId, qty }) => ({ productId, qty: readQty(qty) }))
    .filter(({ qty }) => qty > 0);
  const { durationMin } = form;
  return { value: { name, price, frequencyDays: readReturnDays(form), durationMin, consumption } };
}

/** Left empty, nothing is used. */
export const isUsedQty = (typed: string): boolean => !typed.trim() || readQty(typed) >= 0;

export const durationOf = (service?: Service): number => service?.durationMin ?? USUAL_DURATION;

/** The durations to choose from, with the one that the service has: kits bring others along. */
export const durationsFor = (service?: Service): number[] =>
  [...new Set([...DURATIONS, durationOf(service)])].sort((a, b) => a - b);
