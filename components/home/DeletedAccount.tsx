import { useEffect, useEffectEvent } from 'react';

import { useForgetAccount } from '@/components/data/AccountGate';
import { notice } from '@/components/ui/confirm';
import { useAuth } from '@/lib/conta/AuthProvider';
import { deletedElsewhere } from '@/lib/conta/deletedElsewhere';
import { useSyncState } from '@/lib/data/sync/syncState';

/** Tells a person whose account was deleted on another device, and lets go of the copy here. */
export function DeletedAccount() {
  const { signOut } = useAuth();
  const forget = useForgetAccount();
  const { lastSync } = useSyncState();
  // What such an account sends is refused.
  const refusedAt = lastSync?.ok === false && !lastSync.offline ? lastSync.at : 0;

  const check = useEffectEvent(async () => {
    const account = await deletedElsewhere();
    if (!account) return;
    await signOut();
    await forget(account);
    await notice({
      title: 'Esta conta foi excluída',
      message:
        'A exclusão foi feita em outro aparelho. A cópia dos dados que estava aqui também foi apagada.',
    });
  });
  useEffect(() => void check().catch(() => undefined), [refusedAt]);
  return null;
}
