import { act, renderHook } from '@testing-library/react';

import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { ToastContext, type Toasts } from '@/lib/toast/useToast';

import { openAccount } from './account';
import { memoryFile, type MemoryFile } from './sql';

/** What hooks give after a start of the app, with clients, visits and all documents of that file. */
export async function openRecords<Given>(use: () => Given, file?: MemoryFile) {
  const account = await openAccount('ana', file ?? (await memoryFile()));
  const show = jest.fn<void, Parameters<Toasts['show']>>();
  const { result, unmount } = renderHook(() => ({ ready: useData().ready, given: use() }), {
    wrapper: ({ children }) => (
      <AccountContext value={account}>
        <ToastContext value={{ show }}>
          <DataProvider>
            <Stores>{children}</Stores>
          </DataProvider>
        </ToastContext>
      </AccountContext>
    ),
  });
  /** Ends when everything was read and written that has begun, or the file takes no more. */
  const settle = () => act(async () => void (await account.sql.all('select 1').catch(() => undefined)));
  do await settle();
  while (!result.current.ready);
  return { account, app: () => result.current.given, settle, unmount, show };
}
