/*
 * Compares the current client news with the ids seen at the previous look and shows a toast for
 * what has been added; it draws nothing itself. The effect waits for both ready flags, then runs
 * follow whenever the ids change, and follow hands the first new entry to tell.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';

import type { ClientNews } from '@/lib/agenda/avisos/clientNews';
import { useClientNews } from '@/lib/agenda/avisos/useClientNews';
import { useNewsToast } from '@/lib/conta/bloqueio/useNewsToast';
import { useAccount } from '@/lib/data/account';
import { useData } from '@/lib/data/records/DataProvider';

/** Tells at once what a client has done by a link, whichever screen shows. */
export function ClientNewsToast() {
  const { ready, clientById } = useData();
  const { isRead, news } = useClientNews();
  const account = useAccount();
  const show = useNewsToast('servicos');
  const { push } = useRouter();
  const known = useRef<Set<string>>(undefined);

  const tell = useEffectEvent((latest: ClientNews, others: number) => {
    const more = others > 0 ? `. E mais ${others} em Notificações` : '';
    show(`${doneBy(latest, clientById)} · ${latest.about}${more}`, {
      action: { label: 'Ver', onPress: () => push(others > 0 ? '/notificacoes' : latest.href) },
    });
  });

  // One string, so the effect compares the ids by content and not by array identity.
  const ids = news.map(({ id }) => id).join();
  const follow = useEffectEvent(() => {
    const before = known.current;
    // Stored before the early return, so what is passed over in silence is not told later.
    known.current = new Set(news.map(({ id }) => id));
    // A new phone gets everything at once: that is no news.
    if (!before || account?.keys.get('last_sync_ok') === null) return;
    // With three new entries the first is told, followed by "E mais 2 em Notificações", and the
    // press opens the list.
    const [latest, ...others] = news.filter(({ id }) => !before.has(id));
    if (latest) tell(latest, others.length);
  });
  useEffect(() => {
    if (ready && isRead) follow();
  }, [ready, isRead, ids]);
  return null;
}

/** "Carla Souza cancelou" */
export const doneBy = (
  { clientId, name, did }: ClientNews,
  clientById: (id: string) => { name: string } | undefined,
): string => `${(clientId && clientById(clientId)?.name) || name || 'Cliente'} ${did}`;
