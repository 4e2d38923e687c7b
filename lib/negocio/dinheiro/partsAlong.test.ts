/*
 * Takes a stored visit through a change such as a new price or "Pago", lets `partsOfVisit` add
 * what follows from it, and reads the result with `visitMoney`. Each row gives the fields before,
 * the change, and the amounts expected as received and due.
 */
import { BY_ITSELF } from '@/lib/agenda/byItself';
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';

import { tillPart } from './parts';
import { partsOfVisit } from './partsAlong';
import { visitMoney } from './visitMoney';

const on = '2027-03-08';

/** What is changed about a visit of 100 that was done, and what came in for it and is owed then. */
test.each<[string, Partial<Appointment>, Partial<Appointment>, number, number]>([
  [
    'more work, the price paid in cash',
    { parts: [{ id: 'resto', on, amount: 100 }] },
    { value: 160 },
    160,
    0,
  ],
  ['more work, paid by gift card', { giftCardId: 'card', giftAmount: 100 }, { value: 160 }, 0, 60],
  ['more work, paid by its deposit', { deposit: 100, depositStatus: 'pago' }, { value: 160 }, 100, 60],
  [
    'more work, paid at the till',
    {
      parts: [
        { id: tillPart('sale'), on, amount: 100 },
        { id: 'resto', on, amount: 0 },
      ],
    },
    { value: 160 },
    ...([0, 60] as const),
  ],
  [
    'a rest that is let go',
    { payment: 'Pendente', parts: [{ id: 'pix', on, amount: 70 }] },
    { value: 70 },
    ...([70, 0] as const),
  ],
  ['a price that was forgotten', { value: 0 }, { value: 60 }, 60, 0],
  [
    'a session taken out of its package and paid',
    { packageId: BY_ITSELF, payment: 'Pendente', parts: [] },
    { payment: 'Pago' },
    ...([100, 0] as const),
  ],
])('%s', (_, before, change, received, due) => {
  // `before` is spread last, so that a row can replace the price of 100 or "Pago" with its own.
  const stored = visit({ status: 'Realizado', value: 100, payment: 'Pago', ...before });
  const given = { ...stored, ...change };
  // What `partsOfVisit` returns must come last, since it may turn the payment round: a gift card
  // of 100 on a price raised to 160 still says "Pago" in `given`, and only this spread makes it
  // "Pendente".
  const now = { ...given, ...partsOfVisit(stored, given) };
  expect(visitMoney(now)).toMatchObject({ received, due });
  expect(now.payment).toBe(due > 0 ? 'Pendente' : 'Pago');
  // The bank line of a payment is looked for among these.
  if (change.payment) expect(now.parts).toMatchObject([{ amount: received }]);
});
