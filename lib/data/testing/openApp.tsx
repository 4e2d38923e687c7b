import { act, render } from '@testing-library/react';
import type { ReactNode } from 'react';

import { AccountContext } from '@/lib/data/account';

import { openAccount } from './account';
import type { MemoryFile } from './sql';

/** Shows something as after a start of the app, with the data of that file. */
export async function openApp(file: MemoryFile, shown: ReactNode) {
  const account = await openAccount('ana', file);
  const { unmount } = render(<AccountContext value={account}>{shown}</AccountContext>);
  return {
    /** Ends when everything was read and written that has begun. */
    settle: () => act(async () => void (await account.sql.all('select 1'))),
    unmount,
  };
}
