import type { Appointment } from '@/lib/data/records';

import { clientFigures } from './clientFigures';

test('only what was done counts as money, and a missed visit only as missed', () => {
  const visits = [
    { status: 'Realizado', payment: 'Pago', value: 0.1 },
    { status: 'Realizado', payment: 'Pago', value: 0.2 },
    { status: 'Realizado', payment: 'Pendente', value: 80 },
    { status: 'Cancelado', payment: 'Pago', value: 50 },
    { status: 'No-show', payment: 'Pendente', value: 50 },
    { status: 'Agendado', payment: 'Pendente', value: 50 },
  ] as Appointment[];
  expect(clientFigures(visits)).toEqual({ paid: 0.3, pending: 80, done: 3, missed: 1 });
});

test('a client owes what a charge asks for: less the deposit, and with the fee for a missed visit', () => {
  const visits = [
    { status: 'Realizado', payment: 'Pendente', value: 200, deposit: 50, depositStatus: 'pago' },
    { status: 'No-show', payment: 'Pendente', value: 30, noShowFee: 30 },
  ] as Appointment[];
  expect(clientFigures(visits)).toEqual({ paid: 50, pending: 180, done: 1, missed: 1 });
});
