import { useEffect, useState } from 'react';

import { useOnline } from '@/lib/data/sync/online';

import { useExtras } from './ExtrasProvider';
import type { MediaItem } from './records';

/** What is in an attachment, as a data URI: undefined while it is read, null when it can't be had right now. */
export function useContent(item: MediaItem): string | null | undefined {
  const { readMedia } = useExtras();
  const [read, setRead] = useState<{ id: string; data: string | null }>();
  const content = read?.id === item.id ? read.data : undefined;
  const isOnline = useOnline();
  // Attachments never change: read once, except that one made elsewhere may need the network.
  const attempt = content ? 'done' : isOnline;

  useEffect(() => {
    if (attempt === 'done') return;
    let current = true;
    const show = (data: string | null) => current && setRead({ id: item.id, data });
    readMedia(item).then(show, () => show(null));
    return () => {
      current = false;
    };
  }, [item, attempt, readMedia]);
  return content;
}
