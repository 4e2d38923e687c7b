/*
 * Checks the settings form against a real profile provider on an in-memory account. Both tests
 * change the stored profile while something typed is still in the form, and look at how the two
 * come together.
 */
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { AccountContext } from '@/lib/data/account';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import { ToastContext } from '@/lib/toast/useToast';

import { useBookingSettings, useBookingUpdate } from './useBookingSettings';

/**
 * Renders the form, the profile and the direct update in one hook, so that a test can type, save
 * and change the profile from outside on the same screen.
 */
const open = async () => {
  const account = await openAccount('ana', await memoryFile());
  const wrapper = ({ children }: PropsWithChildren) => (
    <ToastContext value={{ show: () => undefined }}>
      <AccountContext value={account}>
        <ProfileProvider>{children}</ProfileProvider>
      </AccountContext>
    </ToastContext>
  );
  const { result } = renderHook(
    () => ({ ...useBookingSettings(), ...useProfile(), arrive: useBookingUpdate() }),
    { wrapper },
  );
  // Waiting for a query inside `act` lets pending loads and their state updates settle before a
  // test starts.
  await act(async () => void (await account.sql.all('select 1')));
  return result;
};

test('what another device changes while the screen is open is not saved over', async () => {
  const screen = await open();
  act(() => screen.current.type({ policy: 'Avise antes.' }));
  // `arrive` writes to the profile directly and so stands in for a change from another device.
  act(() => screen.current.arrive({ daysAhead: 60 }));
  await act(() => screen.current.save());
  expect(screen.current.profile.booking).toMatchObject({ daysAhead: 60, policyText: 'Avise antes.' });
});

test('a deposit is no longer wrong once there is a Pix key', async () => {
  const screen = await open();
  act(() => screen.current.type({ depositType: 'fixed', deposit: '30' }));
  await act(() => screen.current.save());
  expect(screen.current.errors).toEqual({ deposit: 'Cadastre sua chave Pix antes.' });
  const pix = { keyType: 'email', key: 'ana@example.com', name: 'Ana', city: 'Salvador' } as const;
  // Nothing is typed or saved again here: the error has to go through the new profile alone.
  act(() => screen.current.update({ pix }));
  expect(screen.current.errors).toEqual({});
});
