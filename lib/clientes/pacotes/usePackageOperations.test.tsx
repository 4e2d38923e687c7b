/*
 * Runs the package operations against opened records, to see what they do to packages and visits
 * together. Deleting, undoing and selling each touch both, so the tests read the two back after
 * each step. The toast is a mock: its last call gives the text that was shown and the undo that
 * came with it.
 */
import { act } from '@testing-library/react';

import { BY_ITSELF } from '@/lib/agenda/byItself';
import { visit } from '@/lib/agenda/testing/visit';
import { useData } from '@/lib/data/records/DataProvider';
import { openRecords } from '@/lib/data/testing/openRecords';
import { today } from '@/lib/format/dates';

import { soldPackage } from '../testing/soldPackage';

import { packageChanges } from './sessions';
import { packages } from './stores';
import { usePackageOperations } from './usePackageOperations';

test('a deleted package leaves what it has paid, its other sessions count by themselves, and one "Desfazer" brings all of it back', async () => {
  const { app, show } = await openRecords(() => ({
    data: useData(),
    packages: packages.use(),
    operations: usePackageOperations(),
  }));
  // Visits 1, 2 and 4 belong to the package and 3 does not. Visit 4 is paid with an empty list of
  // parts, which marks it as paid by the package; visit 1 has no such list and counts as paid by
  // itself.
  const session = { status: 'Realizado', packageId: 'p' } as const;
  await act(async () => {
    app().packages.save(soldPackage());
    await app().data.saveAppointments([
      visit({ ...session, id: '1', payment: 'Pago' }),
      visit({ ...session, id: '2' }),
      visit({ id: '3' }),
      visit({ ...session, id: '4', payment: 'Pago', parts: [] }),
    ]);
  });
  const told = () => [
    app().packages.items.length,
    ...app().data.appointments.map(({ packageId, payment }) => `${packageId} ${payment}`),
  ];

  await act(() => app().operations.removePackage('p'));
  expect(show.mock.lastCall?.[0]).toBe('Pacote excluído. R$ 300,00 saem do que foi recebido.');
  // Just 1 and 2 are cut loose, each with the payment it had. Visit 4 keeps the id of the deleted
  // package, as its session was paid through it.
  expect(told()).toEqual([0, `${BY_ITSELF} Pago`, `${BY_ITSELF} Pendente`, 'undefined Pendente', 'p Pago']);
  // Calls the undo of the toast itself, which restores the package and links again the visits that
  // still count by themselves.
  await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
  expect(told()).toEqual([1, 'p Pago', 'p Pendente', 'undefined Pendente', 'p Pago']);
});

test('a package sold at noon pays for nothing done in the morning, whatever is changed about it', async () => {
  const { app } = await openRecords(() => ({
    data: useData(),
    packages: packages.use(),
    operations: usePackageOperations(),
  }));
  await act(async () => {
    // It is done before the sale, so `savePackage` marks it as charged by itself.
    const morning = visit({ id: 'morning', date: today(), status: 'Realizado' });
    await app().data.saveAppointments([morning, visit({ id: 'afternoon', date: today(), time: '15:00' })]);
  });
  await act(() => app().operations.savePackage(soldPackage()));
  await act(async () => {
    // A change after the sale can make the visit look newer than the package. The mark, not the
    // time, must keep it from taking a session.
    await app().data.updateAppointment('morning', { videoUrl: 'https://meet.example/x' });
    await app().data.updateAppointment('afternoon', { status: 'Realizado' });
  });
  const taken = packageChanges(app().packages.items, app().data.appointments, today());
  expect(taken.map(({ id }) => id)).toEqual(['afternoon']);
});

test('"Já pago" is noted on the day on which the package is entered, so that its money is found that came before', async () => {
  const { app } = await openRecords(() => ({ packages: packages.use(), operations: usePackageOperations() }));
  await act(() => app().operations.savePackage(soldPackage()));
  await act(() => app().operations.savePackage(soldPackage({ id: 'open', paid: false })));
  // The paid package gets one part of 300 dated today, because saving treats it as going from
  // unpaid to paid. The open one gets no parts at all.
  const noted = app().packages.items.map(({ parts }) => parts?.map(({ on, amount }) => [on, amount]));
  expect(noted).toEqual([[[today(), 300]], undefined]);
});
