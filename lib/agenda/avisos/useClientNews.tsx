import { useSyncExternalStore } from 'react';

import { quotes } from '@/lib/cobrancas/orcamentos/stores';
import { useAccount } from '@/lib/data/account';
import { createListeners } from '@/lib/data/listeners';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { useNow } from '@/lib/format/useNow';

import { clientNews, type ClientNews } from './clientNews';

/** The key under which the device keeps the time of the latest news that was looked at. */
const SEEN = 'client_news_seen';
const { listen, tell } = createListeners();

interface News {
  news: ClientNews[];
  /** Some of it came after "Notificações" was last opened. */
  isUnseen: boolean;
  markSeen(): void;
}

/** What clients have done by their links. */
export function useClientNews(): News {
  const { appointments } = useAgenda();
  const { items } = quotes.use();
  const keys = useAccount()?.keys;
  const seen = useSyncExternalStore(listen, () => Number(keys?.get(SEEN) ?? 0));
  const news = clientNews(appointments, items, useNow());
  const latest = news[0]?.at ?? 0;
  const isUnseen = latest > seen;
  return {
    news,
    isUnseen,
    markSeen() {
      // Not kept, it only leaves the dot on the bell.
      if (isUnseen) void keys?.set(SEEN, `${latest}`).then(tell, () => undefined);
    },
  };
}
