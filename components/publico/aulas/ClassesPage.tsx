/*
 * Loads the group classes that a professional offers under a slug and hands them to the list where
 * a place is booked. Missing gets the state of the record and the retry, and the list appears only
 * once an offer is found.
 */
import { useCallback } from 'react';

import { ask } from '@/lib/publico/ask';
import { useBrand } from '@/lib/publico/usePageStyle';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { ClassChoice } from './ClassChoice';

/** /aulas/<slug>: the group classes of the next days, to book a place in one. */
export default function ClassesPage({ id: slug }: PageProps) {
  useBrand(slug);
  // Changes only with the slug, so a render alone does not give useRecord another loader.
  const load = useCallback(() => ask('get_public_classes', { p_slug: slug }), [slug]);
  const { record, found: offer, retry } = useRecord(load);
  return (
    <PublicPage title={CLIENT_PAGES.aulas.title()}>
      <Missing record={record} retry={retry} title="Agenda indisponível">
        Esta agenda de aulas não está aberta. Confira o link ou fale com o profissional.
      </Missing>
      {offer && <ClassChoice slug={slug} offer={offer} />}
    </PublicPage>
  );
}
