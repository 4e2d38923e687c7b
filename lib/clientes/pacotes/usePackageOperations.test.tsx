import { act } from '@testing-library/react';

import { BY_ITSELF } from '@/lib/agenda/byItself';
import { visit } from '@/lib/agenda/testing/visit';
import { useData } from '@/lib/data/records/DataProvider';
import { openRecords } from '@/lib/data/testing/openRecords';

import { soldPackage } from '../testing/soldPackage';

import { packages } from './stores';
import { usePackageOperations } from './usePackageOperations';

test('with a package go its sessions, paid as they were, and one "Desfazer" brings all of it back', async () => {
  const { app, show } = await openRecords(() => ({
    data: useData(),
    packages: packages.use(),
    operations: usePackageOperations(),
  }));
  const session = { status: 'Realizado', packageId: 'p' } as const;
  await act(async () => {
    app().packages.save(soldPackage());
    await app().data.saveAppointments([
      visit({ ...session, id: '1', payment: 'Pago' }),
      visit({ ...session, id: '2' }),
      visit({ id: '3' }),
    ]);
  });
  const told = () => [
    app().packages.items.length,
    ...app().data.appointments.map(({ packageId, payment }) => `${packageId} ${payment}`),
  ];

  await act(() => app().operations.removePackage('p'));
  expect(told()).toEqual([0, `${BY_ITSELF} Pago`, `${BY_ITSELF} Pendente`, 'undefined Pendente']);
  await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
  expect(told()).toEqual([1, 'p Pago', 'p Pendente', 'undefined Pendente']);
});
