import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { AccountContext } from '@/lib/data/account';
import { DataProvider } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ProfileProvider } from '@/lib/perfil/ProfileProvider';
import { OWNER } from '@/lib/publico/agenda';

import { useVisitForm } from './useVisitForm';

jest.mock('@/lib/agenda/useRotation', () => ({
  useRotation: () => ({ on: true, next: { id: 'caio', name: 'Caio' } }),
}));

test.each([
  ['whose turn it is', undefined, 'caio'],
  ['the professional, from the own column', OWNER, null],
  ['a colleague, from theirs', 'bia', 'bia'],
])('a new visit of today is for %s', async (_, column, memberId) => {
  const account = await openAccount('ana', await memoryFile());
  const { result } = renderHook(() => useVisitForm({ memberId: column }), {
    wrapper: ({ children }: PropsWithChildren) => (
      <AccountContext value={account}>
        <ProfileProvider>
          <DataProvider>{children}</DataProvider>
        </ProfileProvider>
      </AccountContext>
    ),
  });
  await act(async () => void (await account.sql.all('select 1')));
  expect(result.current.form.memberId).toBe(memberId);
});
