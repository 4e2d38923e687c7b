/*
 * Checks which visits count as debts, which warning a number of days leads to, and how a warning
 * reads once it is filled in.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';
import { fillTemplate } from '@/lib/perfil/fillTemplate';

import { chargeStage, stageTemplate, type DunningStage } from './dunning';

const DONE = { status: 'Realizado', value: 100 } as const;

// The first three are debts, given out of order. The others must drop out: one is paid, one was
// missed without a fee, and one has just the helper's defaults.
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

// The days sit on both sides of each step: 2 and 3, 6 and 7. A visit still to come, at -1, gets
// the first step.
test.each<[number, DunningStage]>([
  [-1, 'gentil'],
  [2, 'gentil'],
  [3, 'segundo'],
  [6, 'segundo'],
  [7, 'ultimo'],
])('%s days after a visit the charge is "%s"', (days, stage) => {
  expect(chargeStage(days)).toBe(stage);
});

// 100 less the received deposit of 30 leaves 70,00. The pattern ends at "combina.", so the Pix
// lines of the template must be gone when no code is passed.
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
