import { useCallback, useEffect } from 'react';

import { useAccount } from '@/lib/data/account';
import { useToast } from '@/lib/toast/useToast';
import { inForeground, onForeground } from '@/native/foreground';

const KEY = 'news_pending';

/** Nobody expects this message: it stays long enough to be read. */
const READ = { label: 'Entendi', onPress: () => undefined, stays: true };

/** Tells the person what others have changed. While nobody looks it waits, also for the next start of the app. */
export function useNews(): (text: string) => void {
  const keys = useAccount()?.keys;
  const { show } = useToast();
  useEffect(() => {
    const look = () => {
      const text = keys?.get(KEY);
      if (!text) return;
      show(text, { action: READ });
      keys?.remove(KEY).catch(() => undefined);
    };
    look();
    return onForeground((active) => active && look());
  }, [keys, show]);

  return useCallback(
    (text) => {
      if (inForeground()) return show(text, { action: READ });
      const all = [keys?.get(KEY), text].filter(Boolean).join(' ');
      keys?.set(KEY, all).catch(() => undefined);
    },
    [keys, show],
  );
}
