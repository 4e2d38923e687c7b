/*
 * Loads the redemptions of one client into state, and loads them again when the client or the last
 * sync changes. Settling one reports its outcome in a toast and then reads the list anew, so the
 * screen shows what is stored and not a local guess.
 */
import { useCallback, useEffect, useState } from 'react';

import { useSyncState } from '@/lib/data/sync/syncState';
import { useToast } from '@/lib/toast/useToast';

import type { LoyaltyRedemption } from './loyalty';
import { loadRedemptions, settleRedemption } from './redemptions';

const ASKED = 'pendente';

/** What a client spent points on; null until it is known. Read again after every sync. */
export function useRedemptions(clientId: string) {
  const { lastSync } = useSyncState();
  const { show } = useToast();
  const [all, setAll] = useState<LoyaltyRedemption[] | null>(null);

  const load = useCallback(
    () => loadRedemptions(clientId).then(setAll, () => undefined), // what is known stays
    [clientId],
  );
  useEffect(() => void load(), [load, lastSync]);

  const settle = async (id: string, status: 'entregue' | 'cancelado') => {
    try {
      await settleRedemption(id, status);
      show(status === 'entregue' ? 'Resgate entregue.' : 'Resgate cancelado, pontos devolvidos.');
    } catch {
      show('Não foi possível atualizar.');
    }
    // Runs after a failure too, and does not reject, because load handles its own error.
    await load();
  };
  return { all, waiting: (all ?? []).filter(({ status }) => status === ASKED), settle };
}
