import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';
import { fillTemplate } from '@/lib/perfil/fillTemplate';

import { chargeStage, stageTemplate, type DunningStage } from './dunning';
import { monthReport, noShowLoss } from './monthReport';
import { giftCard } from './testing/records';

const inMarch = (appointments: Appointment[], sold: Partial<MoneyRecords> = {}) =>
  monthReport([], moneyRecords({ appointments, ...sold }), '2027-03');

const DONE = { status: 'Realizado', value: 100 } as const;

test.each<[string, Partial<Appointment>, number, number]>([
  ['paid', { ...DONE, payment: 'Pago' }, 100, 0],
  ['paid in part by a gift card', { ...DONE, payment: 'Pago', giftAmount: 30 }, 70, 0],
  ['cheaper than what a gift card paid', { ...DONE, payment: 'Pago', giftAmount: 120 }, 0, 0],
  ['of the club', { ...DONE, payment: 'Pago', clubMemberId: 'm' }, 0, 0],
  ['of a package', { ...DONE, payment: 'Pago', packageId: 'p' }, 0, 0],
  ['not paid, with a paid deposit', { ...DONE, deposit: 30, depositStatus: 'pago' }, 30, 70],
  ['ahead, with a paid deposit', { value: 100, deposit: 20, depositStatus: 'pago' }, 20, 0],
  ['ahead and paid', { value: 100, payment: 'Pago' }, 0, 0],
  ['missed', { value: 100, status: 'No-show' }, 0, 0],
  // The deposit is part of the fee: it came in already, and the rest is owed.
  [
    'missed, with a fee',
    { value: 40, status: 'No-show', noShowFee: 40, deposit: 20, depositStatus: 'pago' },
    20,
    20,
  ],
  ['of another month', { ...DONE, payment: 'Pago', date: '2027-04-01' }, 0, 0],
])('a visit %s', (_name, fields, received, pending) => {
  expect(inMarch([visit(fields)])).toMatchObject({ received, pending });
  const gifts = [giftCard({ amount: 12.5 })];
  expect(inMarch([visit(fields)], { gifts }).received).toBe(received + 12.5);
});

test('counts a month by status, and the share that did not come', () => {
  const visits = (['Realizado', 'Realizado', 'Realizado', 'No-show', 'Confirmado'] as const).map((status) =>
    visit({ status }),
  );
  expect(inMarch(visits)).toMatchObject({
    total: 3,
    scheduled: 1,
    noShows: 1,
    cancelled: 0,
    noShowRate: 0.25,
  });
  expect(inMarch([]).noShowRate).toBe(0);
});

test('charges are done visits and fees not yet paid, the oldest first', () => {
  const visits = [
    visit({ ...DONE, id: 'late', date: '2027-02-01' }),
    visit({ status: 'No-show', noShowFee: 40, value: 40, id: 'fee', date: '2027-01-20' }),
    visit({ ...DONE, id: 'early', date: '2027-01-05' }),
    visit({ ...DONE, payment: 'Pago' }),
    visit({ status: 'No-show' }),
    visit(),
  ];
  expect(debtsOf(moneyRecords({ appointments: visits })).rows.map(({ record }) => record.id)).toEqual([
    'early',
    'fee',
    'late',
  ]);
});

test('a missed visit loses its price less the deposit; one with a fee nothing', () => {
  const missed = { status: 'No-show', value: 80 } as const;
  const visits = [
    visit({ ...missed, deposit: 30, depositStatus: 'pago' }),
    visit({ ...missed, noShowFee: 80 }),
    visit({ ...missed, sample: true }),
    visit({ ...missed, date: '2027-04-01' }),
  ];
  expect(noShowLoss(visits, '2027-03')).toEqual({ count: 2, lost: 50 });
});

test.each<[number, DunningStage]>([
  [-1, 'gentil'],
  [2, 'gentil'],
  [3, 'segundo'],
  [6, 'segundo'],
  [7, 'ultimo'],
])('%s days after a visit the charge is "%s"', (days, stage) => {
  expect(chargeStage(days)).toBe(stage);
});

test('a later warning says what is due, and nothing of Pix without a code', () => {
  const owed = visit({ ...DONE, deposit: 30, depositStatus: 'pago' });
  const text = fillTemplate(
    stageTemplate('ultimo', ''),
    { name: 'Ana Lima', service: '', avgValue: 0 },
    owed,
  );
  expect(text).toMatch(
    /^Olá Ana! O pagamento de R\$ 70,00 referente a Corte do dia 08\/03\/2027 .+ combina\.$/,
  );
  expect(stageTemplate('gentil', 'Oi')).toBe('Oi');
});
