/*
 * Checks what marking a visit as paid turns into when the client has a package. Each test opens
 * the records, saves a sold package and asks `meant` about variations of one visit.
 */
import { act } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { packages } from '@/lib/clientes/pacotes/stores';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { openRecords } from '@/lib/data/testing/openRecords';
import { addDays, today } from '@/lib/format/dates';

import { useIncluded } from './useIncluded';

jest.mock('./ActionsProvider', () => ({ useActions: () => ({ complete: jest.fn() }) }));

test('"Pago" takes a session of what is over, changes nothing before, and is money once the visit is done', async () => {
  const { app } = await openRecords(() => ({ sold: packages.use(), ...useIncluded() }));
  await act(async () => void app().sold.save(soldPackage({ createdAt: Date.now() })));
  // Midnight today has begun at whatever hour the test runs, so the visit counts as done.
  const paid = visit({ date: today(), time: '00:00', payment: 'Pago' });
  const before = { ...paid, payment: 'Pendente' } as const;
  expect(app().meant(paid, before)).toEqual({ payment: 'Pendente', status: 'Realizado' });
  // Tomorrow's visit has not begun, so it keeps its status and stays unpaid.
  const later = { ...paid, date: addDays(today(), 1) };
  expect(app().meant(later)).toEqual({ payment: 'Pendente', status: 'Agendado' });
  // Null leaves the payment as plain money: here the visit was already done before, below it is a
  // no-show, and last it belongs to another client.
  expect(app().meant(paid, { ...before, status: 'Realizado' })).toBeNull();
  expect(app().meant({ ...paid, status: 'No-show' }, before)).toBeNull();
  expect(app().meant({ ...paid, clientId: 'bia' }, before)).toBeNull();
});

test('a session of a package that is still owed keeps the money given for it', async () => {
  const { app } = await openRecords(() => ({ sold: packages.use(), ...useIncluded() }));
  // An unpaid package makes the answer keep "Pago" and carry the package's id, which ties the
  // money to it.
  const { id } = await act(async () => app().sold.save(soldPackage({ createdAt: Date.now(), paid: false })));
  const paid = visit({ date: today(), time: '00:00', payment: 'Pago' });
  expect(app().meant(paid)).toEqual({ payment: 'Pago', status: 'Realizado', packageId: id });
});
