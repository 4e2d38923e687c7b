import { useCallback, useEffect, useState } from 'react';

import { isNetErr } from '@/lib/data/sync/netError';
import type { Day, Time } from '@/lib/format/dates';

import { ask } from './ask';

/** Nothing is asked for a preview: every day has these. */
const PREVIEW_TIMES: Time[] = '09:00 09:30 10:00 11:00 13:30 14:00 15:30 16:00 17:00'.split(' ');

/** Null while they are on their way. */
export type FreeTimes = Time[] | 'offline' | null;

interface Wanted {
  slug: string;
  service: string | null;
  day: Day | null;
  /** Null for a business of one person. */
  member: string | null;
}

/** The free times of a service on a day. `reload` asks for them again. */
export function useFreeTimes({ slug, service, day, member }: Wanted, isPreview: boolean) {
  const [answer, setAnswer] = useState<{ to: string; times: FreeTimes }>();
  const [reloads, setReloads] = useState(0);
  const question = [slug, service, day, member, reloads].join('\n');

  useEffect(() => {
    if (isPreview || !service || !day) return;
    let current = true;
    const show = (times: FreeTimes) => current && setAnswer({ to: question, times });
    ask('get_public_slots', { p_slug: slug, p_service: service, p_date: day, p_member: member }).then(
      show,
      // A weak signal must not look like a full day.
      (error: unknown) => show(isNetErr(error) ? 'offline' : []),
    );
    return () => {
      current = false;
    };
  }, [isPreview, slug, service, day, member, question]);

  const reload = useCallback(() => setReloads((count) => count + 1), []);
  const times: FreeTimes = answer?.to === question ? answer.times : null;
  return { times: isPreview ? PREVIEW_TIMES : times, reload };
}
