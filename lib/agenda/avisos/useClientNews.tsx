import { useSyncExternalStore } from 'react';

import { useAccount } from '@/lib/data/account';
import { createListeners } from '@/lib/data/listeners';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { useLists } from '@/lib/data/stores';
import { useNow } from '@/lib/format/useNow';

import { clientNews, type ClientNews } from './clientNews';
import { bookingNews, queueNews } from './doorNews';

/** The key under which the device keeps the time of the latest news that was looked at. */
const SEEN = 'client_news_seen';
const { listen, tell } = createListeners();

interface News {
  /** False until the lists beside the visits were read: before that, what is old would seem new. */
  isRead: boolean;
  news: ClientNews[];
  /** Some of it came after "Notificações" was last opened. */
  isUnseen: boolean;
  markSeen(): void;
}

/** What clients have done by their links. */
export function useClientNews(): News {
  const { appointments } = useAgenda();
  const lists = useLists('quotes', 'classBookings', 'classGroups', 'queue');
  const keys = useAccount()?.keys;
  const seen = useSyncExternalStore(listen, () => Number(keys?.get(SEEN) ?? 0));
  const now = useNow();
  const news = clientNews(appointments, lists.quotes, now, [
    ...bookingNews(lists.classBookings, lists.classGroups),
    ...queueNews(lists.queue, now),
  ]);
  const latest = news[0]?.at ?? 0;
  const isUnseen = latest > seen;
  return {
    isRead: lists.ready,
    news,
    isUnseen,
    markSeen() {
      // Not kept, it only leaves the dot on the bell.
      if (isUnseen) void keys?.set(SEEN, `${latest}`).then(tell, () => undefined);
    },
  };
}
