/*
 * Loads one client's portal by the token from the address and lays it out as cards. `useRecord`
 * runs the loader and hands back the state of the record, the portal once found and a retry;
 * `Missing` gets the state and the retry. Coming visits and packages drop out when their lists are
 * empty, while the past visits keep their card and say so themselves.
 */
import { useCallback } from 'react';

import { T } from '@/components/ui/T';
import { ask } from '@/lib/publico/ask';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { Packages } from './Packages';
import { Together } from './Together';
import { ComingVisits, PastVisits } from './Visits';

/** /h/<token>: what a client has had, has booked and has paid ahead with one professional. */
export default function HistoryPage({ id: token }: PageProps) {
  // Memoised by token, so `useRecord` receives the same function on each render until another
  // token comes.
  const load = useCallback(() => ask('get_client_portal', { p_token: token }), [token]);
  const { record, found: portal, retry } = useRecord(load);
  return (
    <PublicPage title={CLIENT_PAGES.h.title()}>
      <Missing record={record} retry={retry} title="Link indisponível">
        Peça um novo link a quem te atende.
      </Missing>
      {portal && (
        <>
          <Together portal={portal} />
          {portal.next.length > 0 && <ComingVisits visits={portal.next} />}
          {portal.packages.length > 0 && <Packages packages={portal.packages} />}
          <PastVisits visits={portal.history} />
          <T size={13} tone="muted">
            Link pessoal: não compartilhe. Só mostra seu primeiro nome, horários, pacotes e atendimentos.
          </T>
        </>
      )}
    </PublicPage>
  );
}
