/*
 * Turns the typed form of a gift card sale into the card's fields, or into an error for the field
 * at fault. `readGiftForm` takes the day of sale first and returns the reader, which checks the
 * amount, then the phone, and stops at the first error. The result has no code yet.
 */
import type { PaidBy } from '@/lib/cobrancas/paidBy';
import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import type { Day } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import { addMonths } from '@/lib/format/months';
import { digits } from '@/lib/format/search';

import type { GiftCard } from './records';

/** A card as it is sold. */
export interface GiftForm {
  amount: string;
  recipient: string;
  recipientPhone: string;
  buyer: string;
  service: string;
  message: string;
  /** How long it can be used. */
  months: number;
  /** Null while the buyer hasn't paid. */
  method: PaidBy | null;
}

export const NEW_GIFT: GiftForm = {
  amount: '100',
  recipient: '',
  recipientPhone: '',
  buyer: '',
  service: '',
  message: '',
  months: 6,
  method: 'pix',
};

const MOST = 100_000;

type SoldCard = Omit<Content<GiftCard>, 'code'>;

export const readGiftForm =
  (today: Day) =>
  (form: GiftForm): FormRead<GiftForm, SoldCard> => {
    // Text that gives no number counts as 0, so it is refused with the same message.
    const amount = parseMoney(form.amount) ?? 0;
    if (amount <= 0 || amount > MOST) return { errors: { amount: 'Informe o valor do vale.' } };
    // An empty phone passes. The digits serve the check alone; the phone is stored as typed, but
    // trimmed.
    const phone = digits(form.recipientPhone);
    if (phone && phone.length < 10) return { errors: { recipientPhone: 'WhatsApp com DDD.' } };
    return {
      value: {
        amount,
        recipient: form.recipient.trim() || null,
        recipientPhone: form.recipientPhone.trim() || null,
        buyer: form.buyer.trim() || null,
        service: form.service.trim() || null,
        message: form.message.trim() || null,
        soldAt: today,
        expires: addMonths(today, form.months),
        paid: form.method !== null,
        method: form.method,
        redemptions: [],
      },
    };
  };
