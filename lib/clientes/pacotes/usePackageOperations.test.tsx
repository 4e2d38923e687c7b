import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { BY_ITSELF } from '@/lib/agenda/byItself';
import { visit } from '@/lib/agenda/testing/visit';
import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ToastContext, type ToastOptions } from '@/lib/toast/useToast';

import { soldPackage } from '../testing/soldPackage';

import { packages } from './stores';
import { usePackageOperations } from './usePackageOperations';

test('with a package go its sessions, paid as they were, and one "Desfazer" brings all of it back', async () => {
  const account = await openAccount('ana', await memoryFile());
  const show = jest.fn<void, [string, ToastOptions?]>();
  const { result } = renderHook(
    () => ({ data: useData(), packages: packages.use(), operations: usePackageOperations() }),
    {
      wrapper: ({ children }: PropsWithChildren) => (
        <ToastContext value={{ show }}>
          <AccountContext value={account}>
            <DataProvider>
              <Stores>{children}</Stores>
            </DataProvider>
          </AccountContext>
        </ToastContext>
      ),
    },
  );
  await act(async () => void (await account.sql.all('select 1')));
  const session = { status: 'Realizado', packageId: 'p' } as const;
  await act(async () => {
    result.current.packages.save(soldPackage());
    await result.current.data.saveAppointments([
      visit({ ...session, id: '1', payment: 'Pago' }),
      visit({ ...session, id: '2' }),
      visit({ id: '3' }),
    ]);
  });
  const told = () => [
    result.current.packages.items.length,
    ...result.current.data.appointments.map(({ packageId, payment }) => `${packageId} ${payment}`),
  ];

  await act(() => result.current.operations.removePackage('p'));
  expect(told()).toEqual([0, `${BY_ITSELF} Pago`, `${BY_ITSELF} Pendente`, 'undefined Pendente']);
  await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
  expect(told()).toEqual([1, 'p Pago', 'p Pendente', 'undefined Pendente']);
});
