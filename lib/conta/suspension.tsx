import { useSyncExternalStore } from 'react';

import { createListeners } from '@/lib/data/listeners';
import { backend } from '@/lib/data/sync/backend';

/** Found once, it holds until the app is closed: also when the screens are built anew. */
let suspended = false;
const { listen, tell } = createListeners();

/** Whether the account that was signed in has been suspended by the service. */
export const useSuspended = (): boolean => useSyncExternalStore(listen, isSuspended, isSuspended);

/** Asks the backend; without an answer nobody is suspended. */
export async function askSuspended(): Promise<boolean> {
  const { data } = await backend.rpc('am_i_blocked');
  if (data !== true) return false;
  suspended = true;
  tell();
  return true;
}

const isSuspended = () => suspended;
