import { useState } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { useAccount } from '@/lib/data/account';
import { useData } from '@/lib/data/records/DataProvider';
import { backend } from '@/lib/data/sync/backend';

import { ensurePermission, registerPushToken, rescheduleAll } from '../notifications';

/** Asks for the permission to remind, and plans everything anew. `result` says in words what came of it. */
export function useActivation() {
  const { user } = useAuth();
  const account = useAccount();
  const { appointments, clients } = useData();
  const [result, setResult] = useState('');

  const activate = async () => {
    if (!(await ensurePermission())) {
      return setResult('Permissão negada. Libere nas configurações do celular.');
    }
    const isServerPush = user !== null && (await registerPhone());
    // From then on the backend reminds, and this phone no longer does.
    if (isServerPush) await account?.keys.set('serverPush', '1');
    await rescheduleAll(appointments, clients);
    setResult(
      isServerPush
        ? 'Ativo: lembretes enviados pelo servidor (chegam com o app fechado).'
        : 'Ativo: lembretes agendados neste aparelho (funcionam sem internet).',
    );
  };
  return { result, activate };
}

/** Tells the backend how to reach this phone. False where no sender is set up. */
async function registerPhone(): Promise<boolean> {
  const token = await registerPushToken();
  if (!token) return false;
  const { error } = await backend.from('push_tokens').upsert({
    token,
    kind: 'expo',
    platform: 'android',
    updated_at: new Date().toISOString(),
    failures: 0,
  });
  return !error;
}
