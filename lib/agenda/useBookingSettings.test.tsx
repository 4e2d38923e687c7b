import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { AccountContext, type Account } from '@/lib/data/account';
import { createClock } from '@/lib/data/clock';
import { memoryKeys } from '@/lib/data/testing/account';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import { ToastContext } from '@/lib/toast/useToast';

import { useBookingSettings, useBookingUpdate } from './useBookingSettings';

test('what another device changes while the screen is open is not saved over', () => {
  const account = { userId: 'ana', keys: memoryKeys(), clock: createClock() } as Account;
  const wrapper = ({ children }: PropsWithChildren) => (
    <ToastContext value={{ show: () => undefined }}>
      <AccountContext value={account}>
        <ProfileProvider>{children}</ProfileProvider>
      </AccountContext>
    </ToastContext>
  );
  const { result } = renderHook(
    () => ({ ...useBookingSettings(), profile: useProfile().profile, arrive: useBookingUpdate() }),
    { wrapper },
  );
  act(() => result.current.type({ policy: 'Avise antes.' }));
  act(() => result.current.arrive({ daysAhead: 60 }));
  act(() => result.current.save());
  expect(result.current.profile.booking).toMatchObject({ daysAhead: 60, policyText: 'Avise antes.' });
});
