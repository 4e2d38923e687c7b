/*
 * Turns the network and sync state into one label with its tone, and runs a timer that calls
 * `sync` while `live` is anything but 'ao-vivo', 'off' included.
 */
import { useEffect } from 'react';

import { useOperations } from '@/lib/data/records/DataProvider';
import { useOnline } from '@/lib/data/sync/online';
import { useSyncState } from '@/lib/data/sync/syncState';

/**
 * The label "Atualizando a cada 30 s" states this interval in words, so the two must change
 * together.
 */
const EVERY = 30_000;

interface Connection {
  label: string;
  tone: 'green' | 'warn' | 'danger';
}

/** How new the panel is. While changes don't arrive by themselves, it asks for them. */
export function useConnection(): Connection {
  const { live } = useSyncState();
  const { sync } = useOperations();
  const online = useOnline();

  useEffect(() => {
    if (live === 'ao-vivo') return;
    // A failed sync is dropped because the next tick tries again.
    const timer = setInterval(() => void sync().catch(() => undefined), EVERY);
    return () => clearInterval(timer);
  }, [live, sync]);

  // Being offline is tested first, so it wins over whatever `live` says.
  if (!online) return { label: 'Sem conexão — mostrando o que está no aparelho', tone: 'danger' };
  if (live === 'ao-vivo') return { label: 'Ao vivo', tone: 'green' };
  return { label: live === 'off' ? 'Neste aparelho' : 'Atualizando a cada 30 s', tone: 'warn' };
}
