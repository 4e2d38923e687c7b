import { useSyncExternalStore } from 'react';

import { backend } from '@/lib/data/backend';

/** Found once, it holds until the app is closed: also when the screens are built anew. */
let suspended = false;
const listeners = new Set<() => void>();

/** Whether the account that was signed in has been suspended by the service. */
export const useSuspended = (): boolean => useSyncExternalStore(subscribe, isSuspended, isSuspended);

/** Asks the backend; without an answer nobody is suspended. */
export async function askSuspended(): Promise<boolean> {
  const { data } = await backend.rpc('am_i_blocked');
  if (data !== true) return false;
  suspended = true;
  for (const listener of listeners) listener();
  return true;
}

const isSuspended = () => suspended;

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
