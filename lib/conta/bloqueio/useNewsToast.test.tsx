/*
 * Checks when the callback from `useNewsToast` passes news on to the toast. A lock is saved for
 * the mocked user, the hook runs inside the lock and toast providers, and a mock `show` counts
 * what gets through.
 */
import { renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { useHolding } from '@/lib/home/held';
import { ToastContext } from '@/lib/toast/useToast';

import { emptyLock, setArea } from './areaLock';
import { AreaLockProvider } from './AreaLockProvider';
import { saveLock } from './lockStore';
import { useNewsToast } from './useNewsToast';

jest.mock('../AuthProvider', () => ({ useAuth: () => ({ user: { id: 'ana' } }) }));

test.each([
  ['an open area', 'loja', false, 1],
  ['a locked area', 'servicos', false, 0],
  ['an open area, before clients at the panel', 'loja', true, 0],
] as const)('news of %s', async (_, area, held, times) => {
  // Saved before the render. Only 'servicos' gets a lock and nothing unlocks it, so `needsUnlock`
  // holds there, while 'loja' has no entry.
  await saveLock('ana', setArea(emptyLock(), 'servicos', { mode: 'bio' }));
  const show = jest.fn();
  const wrapper = ({ children }: PropsWithChildren) => (
    <ToastContext value={{ show }}>
      <AreaLockProvider path="/mais">{children}</AreaLockProvider>
    </ToastContext>
  );
  const useNews = () => {
    useHolding(held);
    return useNewsToast(area);
  };
  renderHook(useNews, { wrapper }).result.current('Bia Lima está na lista de espera.');
  expect(show).toHaveBeenCalledTimes(times);
});
