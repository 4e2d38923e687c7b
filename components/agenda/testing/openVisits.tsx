/*
 * Sets up a test screen on an account kept in a memory file, with the providers that the shown
 * components read from. The order of nesting matters: the account is outside the providers that
 * load from it. The caller gets back helpers to press buttons, wait and look at the data.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import type { PropsWithChildren, ReactNode } from 'react';

import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { ToastContext, type Toasts } from '@/lib/toast/useToast';

/** Shows something over real records, none at first. `data` reads and changes them, `show` gets the messages. */
export async function openVisits(shown: ReactNode, show: Toasts['show']) {
  const file = await memoryFile();
  const account = await openAccount('ana', file);
  // Waits for a small query inside act, so that updates which arrive meanwhile are applied before
  // the test goes on.
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  // The hook runs under the same providers as `shown`, so both see the same records.
  const { result } = renderHook(() => ({ ...useData(), ...useProfile() }), {
    wrapper: ({ children }: PropsWithChildren) => (
      <ThemeProvider>
        <ToastContext value={{ show }}>
          <AccountContext value={account}>
            <ProfileProvider>
              <DataProvider>
                <Stores>{shown}</Stores>
                {children}
              </DataProvider>
            </ProfileProvider>
          </AccountContext>
        </ToastContext>
      </ThemeProvider>
    ),
  });
  await settle();
  const press = async (name: string) => {
    fireEvent.click(screen.getByRole('button', { name }));
    await settle();
  };
  // `data` is a function because each render replaces result.current; a copy taken once would grow
  // stale.
  return { press, settle, file, keys: account.keys, data: () => result.current };
}
