/*
 * Checks that `useKept` writes a value that returns to the one it started from. A second mount
 * over the same Map shows what was really stored.
 */
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { AccountContext, type Account } from './account';
import { memoryKeys } from './testing/account';
import { useKept } from './useKept';

test('what was changed and changed back is kept as it is shown', () => {
  const account = { keys: memoryKeys(new Map([['saldo', '1000']])) } as Account;
  const wrapper = ({ children }: PropsWithChildren) => (
    <AccountContext value={account}>{children}</AccountContext>
  );
  const open = () =>
    renderHook(
      () =>
        useKept(
          (get) => get('saldo') ?? '',
          (saldo) => ({ saldo }),
        ),
      { wrapper },
    );
  const { result, unmount } = open();
  // Each value has its own `act`, so the effect stores '10005' before '1000' comes.
  for (const typed of ['10005', '1000']) act(() => result.current[1](typed));
  unmount();
  expect(open().result.current[0]).toBe('1000');
});
