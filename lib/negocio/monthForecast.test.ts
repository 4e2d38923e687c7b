import { visit } from '@/lib/agenda/testing/visit';
import type { Package } from '@/lib/clientes/pacotes/records';

import { monthForecast } from './monthForecast';

const sold = (price: number, fields: Partial<Package> = {}): Package => ({
  id: 'p',
  clientId: 'ana',
  name: '',
  sessionsTotal: 4,
  price,
  paid: true,
  expiresOn: null,
  createdAt: new Date(2027, 2, 31, 23).getTime(),
  updatedAt: 0,
  ...fields,
});

test('a package counts when it is sold, and its sessions never', () => {
  const done = { status: 'Realizado' } as const;
  const visits = [
    visit({ ...done, value: 100, payment: 'Pago' }),
    visit({ ...done, value: 50 }),
    visit({ ...done, value: 75, payment: 'Pago', packageId: 'p' }),
    visit({ value: 80, status: 'Confirmado' }),
    visit({ value: 30, status: 'No-show' }),
    visit({ value: 30, date: '2027-04-01' }),
  ];
  const packages = [sold(300), sold(200, { paid: false }), sold(400, { createdAt: 0 })];
  const money = { received: 400, pending: 50, scheduled: 80, packages: 300, forecast: 530 };
  expect(monthForecast(visits, '2027-03', 1000, packages)).toEqual({
    ...money,
    goal: 1000,
    pct: 0.4,
    missing: 470,
  });
  expect(monthForecast(visits, '2027-03', 300, packages)).toMatchObject({ ...money, pct: 1, missing: 0 });
  expect(monthForecast(visits, '2027-03')).toMatchObject({ received: 100, pct: 0, missing: 0 });
});

test('what was paid ahead of a visit is no longer to come', () => {
  const deposit = { deposit: 30, depositStatus: 'pago' } as const;
  const visits = [visit({ status: 'Realizado', value: 100, ...deposit })];
  expect(monthForecast(visits, '2027-03')).toMatchObject({ received: 30, pending: 70, forecast: 100 });
});
