/*
 * Checks that news about a locked area is held back and shown once that area is opened. The lock
 * is saved before the hook is mounted, so the provider can start from it. `show` is a mock, and
 * the first argument of its calls is what the person would have read.
 */
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { emptyLock, setArea } from '@/lib/conta/bloqueio/areaLock';
import { AreaLockProvider, useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { saveLock } from '@/lib/conta/bloqueio/lockStore';
import { AccountContext } from '@/lib/data/account';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ToastContext } from '@/lib/toast/useToast';

import { useNews } from './useNews';

jest.mock('@/lib/conta/AuthProvider', () => ({ useAuth: () => ({ user: { id: 'ana' } }) }));

test('news of a locked area wait until it is opened', async () => {
  const locked = setArea(setArea(emptyLock(), 'servicos', { mode: 'bio' }), 'loja', { mode: 'bio' });
  await saveLock('ana', locked);
  const account = await openAccount('ana', await memoryFile());
  const show = jest.fn();
  const wrapper = ({ children }: PropsWithChildren) => (
    <AreaLockProvider path="/agenda">
      <ToastContext value={{ show }}>
        <AccountContext value={account}>{children}</AccountContext>
      </ToastContext>
    </AreaLockProvider>
  );
  const { result } = renderHook(() => ({ tell: useNews(), ...useAreaLock() }), { wrapper });
  const told = () => show.mock.calls.map(([text]) => text);
  // The first message names no area and so counts as 'servicos', which is locked: it is stored.
  // 'pessoal' has no lock, so its message is shown at once.
  await act(async () =>
    result.current.tell([
      { text: 'Bia entrou na lista de espera.' },
      { area: 'pessoal', text: 'Luz já estava paga.' },
    ]),
  );
  // Opening some other area must not release the waiting message.
  await act(async () => result.current.markUnlocked('loja'));
  expect(told()).toEqual(['Luz já estava paga.']);
  await act(async () => result.current.markUnlocked('servicos'));
  expect(told()).toEqual(['Luz já estava paga.', 'Bia entrou na lista de espera.']);
});
