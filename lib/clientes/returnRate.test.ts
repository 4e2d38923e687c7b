/*
 * Checks after which visits a client counts as having come back, as not having come back, or as
 * still having time. Each case goes through `rate`, which fixes the period and the day taken as
 * today, and `outcome` reduces the single total group to its three counts.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment, Client } from '@/lib/data/records';

import { returnRate } from './returnRate';

/**
 * Ana has no rhythm of her own, so a service without one leaves her with the default of 30 days.
 */
const clients = [{ id: 'ana' }, { id: 'bia', frequencyDays: 10 }, { id: 'demo', sample: true }] as Client[];
const services = [{ id: 'corte', name: ' corte', price: 0, frequencyDays: 21 }];
const done = (date: string, fields: Partial<Appointment> = {}) =>
  visit({ date, status: 'Realizado', ...fields });
const rate = (appts: Appointment[], by: 'servico' | 'profissional' | 'total' = 'total', ref = '2027-03-31') =>
  returnRate({ appts, clients, services, by, ref, from: '2027-01-01', to: '2027-03-31' });
const outcome = (appts: Appointment[], ref?: string) => {
  // When no visit counts there is no group at all, so the zeros stand in for it.
  const [{ voltou, naoVoltou, aguardando } = { voltou: 0, naoVoltou: 0, aguardando: 0 }] = rate(
    appts,
    'total',
    ref,
  );
  return { voltou, naoVoltou, aguardando };
};

// For a service of 21 days the 7 days of tolerance make 28: a visit on March 1 can be answered
// through March 29. Bia's 10 days and 7 end on March 30, a day before today; the default 30 and 7
// from February 22 end today, which still leaves time.
test.each([
  ['booked on the last day', done('2027-03-01'), visit({ date: '2027-03-29' }), '1 0 0'],
  ['booked a day too late', done('2027-03-01'), visit({ date: '2027-03-30' }), '0 1 0'],
  ['cancelled', done('2027-03-01'), visit({ date: '2027-03-20', status: 'Cancelado' }), '0 1 0'],
  ['the last day is today', done('2027-03-03'), null, '0 0 1'],
  ['it was yesterday', done('2027-03-02'), null, '0 1 0'],
  [
    'the rhythm of the client, for another service',
    done('2027-03-13', { clientId: 'bia', service: 'Barba' }),
    null,
    '0 1 0',
  ],
  ['of neither', done('2027-02-22', { service: '' }), null, '0 0 1'],
  ['demonstration data', done('2027-03-01', { clientId: 'demo' }), null, '0 0 0'],
])('%s', (_, first, second, expected) => {
  const { voltou, naoVoltou, aguardando } = outcome(second ? [first, second] : [first]);
  expect(`${voltou} ${naoVoltou} ${aguardando}`).toBe(expected);
});

test('two visits on one day: the second is a return', () => {
  // The time decides within a day. The second visit itself waits until April 17, so the percentage
  // rests on the first alone.
  const visits = [done('2027-03-20'), done('2027-03-20', { id: '2', time: '15:00' })];
  expect(rate(visits)).toEqual([
    { key: 'Total', total: 2, voltou: 1, naoVoltou: 0, aguardando: 1, pct: 100 },
  ]);
});

test('groups by service and by who did it, the largest first', () => {
  const visits = [
    done('2027-01-02', { service: 'Barba', memberId: 'm1' }),
    done('2027-01-03', { clientId: 'bia', service: '' }),
    done('2027-02-03', { clientId: 'bia', service: '' }),
    done('2027-03-30', { service: 'Ácido' }),
  ];
  const keys = (by: 'servico' | 'profissional') =>
    rate(visits, by).map(({ key, total, pct }) => [key, total, pct]);
  // "Ácido" still has time, so its percentage is null and not 0. Groups of equal size go by name,
  // with the accent ignored.
  expect(keys('servico')).toEqual([
    ['Sem serviço', 2, 0],
    ['Ácido', 1, null],
    ['Barba', 1, 0],
  ]);
  expect(keys('profissional')).toEqual([
    ['Você', 3, 0],
    ['m1', 1, 0],
  ]);
});
