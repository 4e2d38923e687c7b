import { useState } from 'react';

import { useAccount } from '@/lib/data/account';
import { useHolding } from '@/lib/home/held';
import { useToast } from '@/lib/toast/useToast';

const KEY = 'painel_travado';

/** Keeps whoever stands before the panel on it, also after the app was opened anew. */
export function usePanelLock() {
  const keys = useAccount()?.keys;
  const { show } = useToast();
  const [locked, setLocked] = useState(() => keys?.get(KEY) === '1');
  useHolding(locked);

  const keep = async (next: boolean) => {
    setLocked(next);
    await keys?.set(KEY, next ? '1' : '0');
  };
  return {
    locked,
    lock: () =>
      void keep(true).then(
        () => show('Painel travado: para sair, use o PIN da área Serviços.'),
        () => undefined, // locked for this visit
      ),
    unlock: () => void keep(false).catch(() => undefined),
  };
}
