import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';

import { clientFigures } from './clientFigures';

test('only what was done counts as money, and a missed visit only as missed', () => {
  const visits = [
    { clientId: 'ana', status: 'Realizado', payment: 'Pago', value: 0.1 },
    { clientId: 'ana', status: 'Realizado', payment: 'Pago', value: 0.2 },
    { clientId: 'ana', status: 'Realizado', payment: 'Pendente', value: 80 },
    { clientId: 'ana', status: 'Cancelado', payment: 'Pago', value: 50 },
    { clientId: 'ana', status: 'No-show', payment: 'Pendente', value: 50 },
    { clientId: 'ana', status: 'Agendado', payment: 'Pendente', value: 50 },
  ].map((fields) => visit(fields as Appointment));
  expect(clientFigures(moneyRecords({ appointments: visits }), 'ana')).toEqual({
    paid: 0.3,
    pending: 80,
    done: 3,
    missed: 1,
  });
});

test('a client owes what a charge asks for: less the deposit, and with the fee for a missed visit', () => {
  const visits = [
    {
      clientId: 'ana',
      status: 'Realizado',
      payment: 'Pendente',
      value: 200,
      deposit: 50,
      depositStatus: 'pago',
    },
    { clientId: 'ana', status: 'No-show', payment: 'Pendente', value: 30, noShowFee: 30 },
  ].map((fields) => visit(fields as Appointment));
  expect(clientFigures(moneyRecords({ appointments: visits }), 'ana')).toEqual({
    paid: 50,
    pending: 180,
    done: 1,
    missed: 1,
  });
});
