/*
 * Renders nothing; an effect compares the clients with the lookup from its last run and announces
 * new answers.
 */
import { useEffect, useRef } from 'react';

import { useNewsToast } from '@/lib/conta/bloqueio/useNewsToast';
import { useData, type Data } from '@/lib/data/records/DataProvider';
import { showNotice } from '@/native/notifications';

import { newAnswers } from './news';

/** Tells the professional when a sync brings what a client has answered. */
export function FormNews() {
  const { ready, clients, clientById } = useData();
  const show = useNewsToast('servicos');
  // Null until the first ready run, so answers already stored at the start are not announced.
  const before = useRef<Data['clientById'] | null>(null);

  useEffect(() => {
    if (!ready) return;
    for (const { id, text } of before.current ? newAnswers(before.current, clients) : []) {
      show(text);
      // The toast has been shown by now, so a failed notification is ignored.
      void showNotice(id, text).catch(() => undefined);
    }
    before.current = clientById;
  }, [ready, clients, clientById, show]);
  return null;
}
