import { useState } from 'react';

import { useForgetAccount } from '@/components/data/AccountGate';
import { useAuth } from '@/lib/conta/AuthProvider';
import { deleteMyAccount } from '@/lib/conta/deleteAccount';
import { backend } from '@/lib/data/sync/backend';

/** Deletes the account in the backend, then on this device. */
export function useDeletion() {
  const { user, signOut } = useAuth();
  const forget = useForgetAccount();
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState('');

  const remove = async (typed: string) => {
    if (!user || busy) return;
    setBusy(true);
    setError('');
    const { error: refused } = await deleteMyAccount(backend, user.id, typed);
    if (refused) {
      setBusy(false);
      return setError(refused);
    }
    // The account is gone: what fails from here on has nobody to tell. Without a user the app shows the sign-in.
    await signOut().catch(() => undefined);
    await forget(user.id).catch(() => undefined);
  };
  return { busy, error, remove, clearError: () => setError('') };
}
