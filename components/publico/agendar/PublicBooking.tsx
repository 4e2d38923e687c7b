/*
 * Loads a professional's agenda by slug and hands it to the booking form, with what the link's
 * query has chosen beforehand. While it loads, a client sent by a friend already sees the referral
 * line, and a failed load is left to Missing. In a demo the given agenda takes the place of the
 * request, and the form is told that it is a preview.
 */
import { useCallback } from 'react';

import type { PageStyle } from '@/lib/perfil/pageStyle';
import { referralOf } from '@/lib/publico/agenda';
import type { PublicAgenda } from '@/lib/publico/answers';
import { ask } from '@/lib/publico/ask';
import { useBrand } from '@/lib/publico/usePageStyle';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';
import type { PageQuery } from '../pageProps';

import { BookingForm } from './BookingForm';
import { ReferralLine } from './ReferralLine';

type Props = {
  slug: string;
  query: PageQuery;
  ps?: PageStyle | null;
  /** The professional's own preview: nothing is loaded or sent. */
  demo?: PublicAgenda | null;
};

/** Where clients book a service by themselves. */
export function PublicBooking({ slug, query, ps, demo = null }: Props) {
  useBrand(slug);
  // Stays the same function until demo or slug changes, so useRecord is not given a new loader at
  // each render.
  const load = useCallback(
    () => (demo ? Promise.resolve(demo) : ask('get_public_agenda', { p_slug: slug })),
    [demo, slug],
  );
  const { record, found: agenda, retry, replace } = useRecord(load);
  // Puts a fresh agenda on the page and also returns it, so the form can go on with it at once,
  // without waiting for a render. If the load rejects, replace is not reached.
  const renew = async () => {
    const found = await load();
    replace(found);
    return found;
  };
  const referral = referralOf(query.ref);
  // An empty value in the query becomes null and counts as no choice.
  const link = { slug, service: query.servico || null, member: query.profissional || null, referral };
  return (
    <PublicPage title={CLIENT_PAGES.agendar.title(agenda)} ps={ps}>
      {record === 'loading' && referral && <ReferralLine />}
      <Missing record={record} retry={retry} title="Agenda indisponível">
        Este link não está ativo. Fale com o profissional pelo WhatsApp.
      </Missing>
      {agenda && <BookingForm link={link} agenda={agenda} renew={renew} ps={ps} isPreview={demo !== null} />}
    </PublicPage>
  );
}
