/*
 * Renders a screen under the app's providers, over an account on a fresh memory file, and waits
 * until it has settled. The screen sits in the wrapper beside the hook that reads records and
 * profile, so a change made through `data` reaches what is shown.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import type { PropsWithChildren, ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { ToastContext, type Toasts } from '@/lib/toast/useToast';

import { openAccount } from './account';
import { memoryFile } from './sql';

/**
 * `SafeAreaProvider` holds back its children until it knows the insets. These measures give them
 * at once, with no layout event to wait for.
 */
const PHONE = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/**
 * Shows something as a screen of the app, over real records: none at first. `data` reads and changes them, `show` gets
 * the messages.
 */
export async function openScreen(shown: ReactNode, show: Toasts['show'] = jest.fn()) {
  const file = await memoryFile();
  const account = await openAccount('ana', file);
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  const { result } = renderHook(() => ({ ...useData(), ...useProfile() }), {
    wrapper: ({ children }: PropsWithChildren) => (
      <SafeAreaProvider initialMetrics={PHONE}>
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
      </SafeAreaProvider>
    ),
  });
  await settle();
  const press = async (name: string) => {
    fireEvent.click(screen.getByRole('button', { name }));
    await settle();
  };
  // `data` is a function because each render replaces `result.current`; an object taken before a
  // change still shows the old records.
  return { press, settle, file, keys: account.keys, data: () => result.current };
}
