/*
 * Shows messages in a toast at once, or stores their text under a key for their area until they
 * may be seen. The returned function sorts new messages into these two groups. An effect shows and
 * clears the stored text when the app is in front, nothing is held and the area is open.
 */
import { useCallback, useEffect } from 'react';

import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useAccount } from '@/lib/data/account';
import { isHeld, useHeld } from '@/lib/home/held';
import { useToast } from '@/lib/toast/useToast';
import { inForeground, onForeground } from '@/native/foreground';

import type { Told } from './records';
import { toldText } from './whatFollows';

const KEYS = { servicos: 'news_pending', pessoal: 'news_pending_pessoal' } as const;
const AREAS = ['servicos', 'pessoal'] as const;
type Area = (typeof AREAS)[number];

/** Nobody expects this message: it stays long enough to be read. */
const READ = { label: 'Entendi', onPress: () => undefined, stays: true };

/**
 * Tells the person what others have changed. While nobody looks, or only those who don't know the PIN, it waits, also for
 * the next start of the app.
 */
export function useNews(): (told: readonly Told[]) => void {
  const keys = useAccount()?.keys;
  const { show } = useToast();
  const { locked, isLocked } = useAreaLock();
  const held = useHeld();
  useEffect(() => {
    const look = () => {
      const open = held ? [] : AREAS.filter((area) => keys?.get(KEYS[area]) && !isLocked(area));
      if (open.length === 0) return;
      show(open.map((area) => keys?.get(KEYS[area])).join(' '), { action: READ });
      // Cleared once shown, or each return to the foreground would show the same text again.
      keys?.write(Object.fromEntries(open.map((area) => [KEYS[area], null]))).catch(() => undefined);
    };
    // An unlock can happen while the app is already in front, so waiting for the next foreground
    // event would be too late.
    if (inForeground()) look();
    return onForeground((active) => active && look());
  }, [keys, show, held, locked, isLocked]);

  return useCallback(
    (told) => {
      const isOpen = (area: Area) => inForeground() && !isHeld() && !isLocked(area);
      const now = told.filter((news) => isOpen(areaOf(news)));
      if (now.length > 0) show(toldText(now), { action: READ });
      for (const area of AREAS) {
        const later = told.filter((news) => !now.includes(news) && areaOf(news) === area);
        if (later.length === 0) continue;
        // New text goes behind what already waits. With nothing stored, the filter drops the empty
        // slot, which would leave a leading space.
        const all = [keys?.get(KEYS[area]), toldText(later)].filter(Boolean).join(' ');
        keys?.set(KEYS[area], all).catch(() => undefined);
      }
    },
    [keys, show, isLocked],
  );
}

const areaOf = ({ area = 'servicos' }: Told): Area => area;
