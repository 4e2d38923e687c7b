/*
 * Checks the rules for deposits and no-show fees as tables of cases: what each comes to, what
 * remains due, when a deposit is still open and whom one may ask to pay. The amount due is checked
 * twice, once from the function and once from the Pix code of the same visit after parsing it
 * back, so the two can't drift apart unnoticed. Visits come from a helper that fills in whatever a
 * case leaves out.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import type { AmountType } from '@/lib/perfil/records';

import { pixForAppointment } from './appointmentPix';
import { amountDue, depositFor, depositOpen, depositTakenBack } from './deposit';
import cases from './deposit.cases.json';
import { isFeeCharge, isOwed, noShowFeeFor } from './noShowFee';
import { parsePix } from './parsePix';

// In the imported JSON `type` is a plain string to TypeScript, hence the cast to AmountType.
test.each(cases)('$type $value of a price of $price asks for $deposit', ({ type, value, price, deposit }) => {
  expect(depositFor({ depositType: type as AmountType, depositValue: value }, price)).toBe(deposit);
});

test('without settings nothing is asked', () => {
  expect([
    depositFor(null, 100),
    depositFor({}, 100),
    noShowFeeFor(null, 100),
    noShowFeeFor({}, 100),
  ]).toEqual([0, 0, 0, 0]);
});

// Of these statuses only 'pago' lowers what is due: 100 - 30 - 20 leaves 50, while under
// 'informado' the 30 stays owed and 100 - 20 leaves 80. 89.9 - 26.97 has to be rounded to cents to
// equal 62.93 under toBe. A gift of 15 on a price of 10 stops at 0.
test.each<[Partial<Appointment>, number]>([
  [{ value: 100, deposit: 30, depositStatus: 'pago', giftAmount: 20 }, 50],
  [{ value: 100, deposit: 30, depositStatus: 'informado', giftAmount: 20 }, 80],
  [{ value: 100, deposit: 30, depositStatus: 'devolvido' }, 100],
  [{ value: 89.9, deposit: 26.97, depositStatus: 'pago' }, 62.93],
  [{ value: 10, giftAmount: 15 }, 0],
  [{ value: 90, parts: [{ id: 'pix', on: '2027-03-01', amount: 30 }] }, 60],
])('%j leaves %s to pay, also in its Pix code', (fields, due) => {
  // The id is fixed because the expected txid is made from it: VLM, then its first 22 digits in
  // capitals without hyphens.
  const appointment = visit({ id: '0f8fad5b-d9cb-469f-a165-70867728950e', value: 0, ...fields });
  const pix = { keyType: 'email', key: 'a@b.c', name: 'Ana', city: 'Itu' } as const;
  expect(amountDue(appointment)).toBe(due);
  // A code with nothing due carries no amount, which parses as null and not as 0.
  expect(parsePix(pixForAppointment(pix, appointment)!)).toMatchObject({
    amount: due || null,
    txid: 'VLM0F8FAD5BD9CB469FA16570',
  });
  expect(pixForAppointment({ ...pix, city: '' }, appointment)).toBeNull();
});

// A deposit of 0 or a cancelled visit isn't open, whatever the deposit status says.
test.each<[Partial<Appointment>, boolean]>([
  [{ deposit: 30, depositStatus: 'pendente' }, true],
  [{ deposit: 30, depositStatus: 'informado' }, true],
  [{ deposit: 30, depositStatus: 'pago' }, false],
  [{ deposit: 30, depositStatus: 'devolvido' }, false],
  [{ deposit: 0, depositStatus: 'pendente' }, false],
  [{ deposit: 30, depositStatus: 'pendente', status: 'Cancelado' }, false],
])('%j is an open deposit: %s', (fields, open) => {
  expect(depositOpen({ status: 'Agendado', ...fields })).toBe(open);
});

// 150 percent is capped at 100, so 80 stays 80. 5 percent of 199.9 is 9.995 and rounds to 10. A
// fixed fee of 100 stands even above a price of 60.
test.each<[AmountType, number | null, number, number]>([
  ['percent', 50, 80, 40],
  ['percent', 150, 80, 80],
  ['percent', 5, 199.9, 10],
  ['fixed', 100, 60, 100],
  ['fixed', null, 60, 0],
  ['none', 50, 80, 0],
])('a no-show fee of %s %s on %s is %s', (feeType, feeValue, price, fee) => {
  expect(noShowFeeFor({ feeType, feeValue }, price)).toBe(fee);
});

test('a missed appointment with a fee is a charge', () => {
  expect(isFeeCharge({ status: 'No-show', noShowFee: 40 })).toBe(true);
  expect(isFeeCharge({ status: 'No-show', noShowFee: null })).toBe(false);
  expect(isFeeCharge({ status: 'Realizado', noShowFee: 40 })).toBe(false);
});

// The missed visit with a fee sets `value` as well, because the amount due is reckoned from
// `value` and not from `noShowFee`. The paid deposit of 50 covers the price that the helper gives,
// so nothing is left to ask for.
test.each<[Partial<Appointment>, boolean]>([
  [{}, true],
  [{ payment: 'Pago' }, false],
  [{ status: 'Cancelado' }, false],
  [{ status: 'No-show' }, false],
  [{ status: 'No-show', noShowFee: 25, value: 25 }, true],
  [{ deposit: 50, depositStatus: 'pago' }, false],
  [{ status: 'Realizado', packageId: 'p' }, false],
])('a client can be asked to pay a visit with %j: %s', (fields, owed) => {
  expect(isOwed(visit(fields))).toBe(owed);
});

test('a deposit that was not received after all is to be looked for only where the client has reported it', () => {
  expect(depositTakenBack({ depositReportedAt: '2027-03-08T12:00:00Z' }).depositStatus).toBe('informado');
  expect(depositTakenBack({ depositReportedAt: null }).depositStatus).toBe('pendente');
});
