/*
 * Combines two things read separately, the queue and the visitor's own ticket in it. Without a
 * ticket the visitor gets the form to join; an active ticket shows the place, and a finished one
 * shows how it ended. The form receives place.hold, which ties a successful join to the ticket
 * shown afterwards.
 */
import { useCallback } from 'react';

import { ask } from '@/lib/publico/ask';
import { useBrand } from '@/lib/publico/usePageStyle';
import { isActive, usePlace } from '@/lib/publico/usePlace';
import { useQueueForm } from '@/lib/publico/useQueueForm';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { ClosedCard } from '../frame/ClosedCard';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { JoinForm } from './JoinForm';
import { Over } from './Over';
import { Place } from './Place';

/** /fila/<slug>: takes a number, and then shows when it is up. */
export default function FilaPublica({ id }: PageProps) {
  useBrand(id);
  const load = useCallback(() => ask('get_queue', { p_slug: id }), [id]);
  const { record, found: queue, retry } = useRecord(load);
  const place = usePlace(id);
  const form = useQueueForm(id, place.hold);
  const { ticket } = place;
  // Either reading can fail alone, and one notice stands for both.
  const isOffline = record === 'offline' || place.offline;

  const tryAgain = () => {
    // The queue is loaded again only if its own loading failed; the ticket is read again in both
    // cases.
    if (record === 'offline') retry();
    place.retry();
  };
  // Both steps are needed: a ticket that is kept would hold the closing card on screen, and a form
  // that is not cleared would come back with the old entries.
  const joinAgain = () => {
    place.drop();
    form.clear();
  };
  // The form waits until the saved ticket has been read, so that someone already in the queue is
  // not invited to join twice. A ticket is shown even when the queue is gone, but then without the
  // offer to join again.
  return (
    <PublicPage title={CLIENT_PAGES.fila.title()}>
      {isOffline && <OfflineCard onRetry={tryAgain} />}
      {!isOffline && !ticket && (record === 'loading' || place.reading) && <LoadingCard />}
      {typeof record === 'object' && !queue && (
        <ClosedCard title="Fila indisponível">
          Esta fila não está aberta agora. Confira o link ou fale com o profissional.
        </ClosedCard>
      )}
      {queue && !ticket && !place.reading && !place.offline && <JoinForm queue={queue} form={form} />}
      {ticket &&
        (isActive(ticket) ? (
          <Place ticket={ticket} onLeave={place.leave} />
        ) : (
          <Over ticket={ticket} onAgain={queue ? joinAgain : undefined} />
        ))}
    </PublicPage>
  );
}
