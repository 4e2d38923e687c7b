import { isPaidAhead } from '@/lib/agenda/byItself';
import { besideAdvance } from '@/lib/cobrancas/deposit';
import type { Sides } from '@/lib/data/documents/documentRows';
import type { Appointment, Stamped } from '@/lib/data/records';
import { today } from '@/lib/format/dates';

import { atTill, opened, partsAfter, receivedByHand, wholeIn, type Parts } from './parts';

// What came in follows whoever says "Pago" or corrects a price, whichever screen that is.

type Visit = Omit<Appointment, keyof Stamped>;

export function partsOfVisit(before: Visit, now: Visit): Pick<Visit, 'parts'> & Partial<Visit> {
  // What was bought ahead pays for it.
  if (isPaidAhead(now) && now.parts?.length === 0) return {};
  if (now.payment === 'Pago' && now.value > before.value && isPaidWithoutMoney(before))
    return { payment: 'Pendente', parts: opened(now.parts) };
  // The rest is let go.
  const isLess = before.payment === 'Pendente' && now.payment === 'Pendente' && now.value < before.value;
  const paid = isLess ? wholeIn(now.parts, besideAdvance(now)) : null;
  if (paid) return { payment: 'Pago', parts: paid.parts };
  const priced = (visit: Visit) => ({
    price: besideAdvance(visit),
    isPaid: visit.payment === 'Pago',
    parts: visit.parts,
  });
  return alongWith(now, partsAfter(priced(before), priced(now), today()));
}

/** A gift card, a deposit or a sale at the till has paid all of it: nobody has given anything for what it costs more. */
const isPaidWithoutMoney = (visit: Visit): boolean =>
  visit.payment === 'Pago' && visit.value > 0 && besideAdvance(visit) <= atTill(visit.parts);

export const partsOfSold =
  <T extends { paid: boolean; parts?: Parts }>(priceOf: (sold: T) => number) =>
  (before: T, now: T): Partial<T> => {
    const priced = (sold: T) => ({ price: priceOf(sold), isPaid: sold.paid, parts: sold.parts });
    return alongWith(now, partsAfter(priced(before), priced(now), today()));
  };

/** What two phones made of a payment, where the fields alone would open it again. */
export function paidVisit(joined: Appointment, sides: Sides<Appointment>): Partial<Appointment> {
  const paid = joined.payment === 'Pendente' && receivedByHand(joined, besideAdvance(joined), sides);
  return paid ? { payment: 'Pago', parts: paid.parts } : {};
}

export const paidSold =
  <T extends Stamped & { paid: boolean; parts?: Parts }>(priceOf: (sold: T) => number) =>
  (joined: T, sides: Sides<T>): Partial<T> => {
    const paid = !joined.paid && receivedByHand(joined, priceOf(joined), sides);
    return (paid ? { paid: true, parts: paid.parts } : {}) as Partial<T>;
  };

/** Nothing where they stay as they are: most changes are about something else. */
const alongWith = <T extends { parts?: Parts }>(now: T, parts: Parts): Partial<T> =>
  parts === now.parts ? {} : ({ parts } as Partial<T>);
